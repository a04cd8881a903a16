import { STUDIO_GENRES } from '../catalog/genres'
import { addGenre, discoveryGenres, genreOptions } from './workGenres'

test("offers the studio's genres first, then the work's other genres, without duplicates", () => {
  expect(genreOptions([' Noir ', 'Noir', 'Romance', ''])).toEqual([...STUDIO_GENRES, 'Noir'])
})

const many = Array.from({ length: 30 }, (_, n) => `Genre ${n}`)

test.each([
  [[], '  slice   of LIFE ', ['Slice of life']],
  [['Noir'], 'NOIR', ['Noir']],
  [['Noir'], '  ', ['Noir']],
  [[], 'x'.repeat(100), ['x'.repeat(80)]],
  [many, 'Noir', many],
])('when a work has the genres %j, adding %j results in %j', (genres, text, expected) => {
  expect(addGenre(genres, text)).toEqual(expected)
})

test("offers viewers the studio's genres, then those that enough works have", () => {
  const genres = ['Zombie 10', 'Noir', 'noir', 'Zombie 9', 'Heist', 'drama', 'constructor']
  const counts = { Noir: 3, 'Zombie 10': 5, 'Zombie 9': 4, Heist: 2 }
  expect(discoveryGenres(genres, counts)).toEqual(['drama', 'Noir', 'Zombie 9', 'Zombie 10'])
  expect(discoveryGenres(['Noir', 'Heist'])).toEqual(['Heist', 'Noir'])
})
