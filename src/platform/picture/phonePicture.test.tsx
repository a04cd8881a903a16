import { fireEvent, render, screen } from '@testing-library/react-native'
import { PictureView } from './index'

test('loads a picture with its headers, fills its frame and reports its size', () => {
  const sources = [{ uri: 'https://vorda.example/a.jpg', headers: { cookie: 'session=a' } }]
  const onLoad = jest.fn()
  render(<PictureView sources={sources} onLoad={onLoad} accessibilityLabel="Poster" />)
  const picture = screen.getByLabelText('Poster')
  expect(picture.props).toMatchObject({ source: sources, resizeMode: 'cover' })
  fireEvent(picture, 'load', { nativeEvent: { source: { uri: '', width: 320, height: 180 } } })
  expect(onLoad).toHaveBeenCalledWith({ width: 320, height: 180 })
})

test('blurs the picture behind a notice', () => {
  render(<PictureView sources={[]} blurRadius={16} accessibilityLabel="Poster" />)
  expect(screen.getByLabelText('Poster').props.blurRadius).toBeGreaterThan(0)
})
