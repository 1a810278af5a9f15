import { textFit } from './textFit';

test('a text is drawn as small as its line asks for, and grows again with the room', () => {
  const line = document.createElement('div');
  const text = line.appendChild(document.createElement('span'));
  const sizes = { clientWidth: 150, scrollWidth: 200 };
  Object.defineProperties(line, {
    clientWidth: { get: () => sizes.clientWidth },
    scrollWidth: { get: () => Math.max(sizes.scrollWidth, sizes.clientWidth) },
  });
  const zoomAt = (width: number) => {
    sizes.clientWidth = width;
    textFit(text, 0.5);
    return text.style.zoom;
  };
  expect([150, 60, 300].map(zoomAt)).toEqual(['0.75', '0.5', '']);
});
