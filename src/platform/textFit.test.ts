import { textFit } from './textFit';

test('a text is drawn as small as its line asks for, and grows again with the room', () => {
  const line = document.createElement('div');
  const text = line.appendChild(document.createElement('span'));
  text.getBoundingClientRect = () => ({ width: 200 * Number(text.style.zoom || 1) }) as DOMRect;
  const zoomAt = (width: number) => {
    line.getBoundingClientRect = () => ({ width }) as DOMRect;
    textFit(text, 0.5);
    return text.style.zoom;
  };
  expect([150, 60, 300].map(zoomAt)).toEqual(['0.75', '0.5', '']);
});
