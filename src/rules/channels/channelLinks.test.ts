import { channelLinks } from './channelLinks'

test('a channel lists only the links that open in a browser, and each URL once', () => {
  const links = [
    { label: '', url: 'HTTPS://www.fans.example/' },
    { label: ' ', url: ' https://youtu.be/1' },
    { label: 'YouTube', url: 'https://youtu.be/1' },
    { label: 'Write to us', url: 'mailto:hi@vorda.example' },
    { label: 'Press', url: 'javascript:alert(1)//https://' },
    { label: 'Shop', url: 'http://shop.example/a/' },
  ]
  expect(channelLinks(links)).toEqual([
    { url: 'HTTPS://www.fans.example/', platform: null, name: 'fans.example', address: 'fans.example' },
    { url: 'https://youtu.be/1', platform: 'youtube', name: 'YouTube', address: 'youtu.be/1' },
    { url: 'http://shop.example/a/', platform: null, name: 'Shop', address: 'shop.example/a' },
  ])
})
