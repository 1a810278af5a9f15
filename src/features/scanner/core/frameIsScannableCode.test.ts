import { frameIsScannableCode } from './frameIsScannableCode';

const preview = { width: 400, height: 800 };
const at = (x: number, y: number) => ({ x: x - 10, y: y - 10, width: 20, height: 20 });

test.each([
  // The picture has twice the preview's points: codes count up to 250 points from its middle.
  ['portrait', { width: 800, height: 1600 }, at(649, 800), true],
  ['portrait', { width: 800, height: 1600 }, at(650, 800), false],
  ['portrait', { width: 800, height: 1600 }, at(400, 1051), false],
  ['landscape-left', { width: 1600, height: 800 }, at(1049, 400), true],
  ['landscape-left', { width: 1600, height: 800 }, at(800, 651), false],
] as const)('%s %j %j: %s', (orientation, camera, code, expected) => {
  expect(frameIsScannableCode(camera, code, preview, orientation)).toBe(expected);
});
