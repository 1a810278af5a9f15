/*
 * Checks `textFit` on two simulated texts, by nature 200 and 100 wide. Each measurement is logged
 * with the zoom at that moment, which shows the order of reads and changes. `zoomsAt` sets the
 * lines' width, queues both texts and returns their zooms.
 */
import { textFit } from './textFit';

test.each([
  ['Chromium', true],
  ['Safari', false],
])(
  'in %s texts are drawn as small as their lines ask for, and grow again with the room; all are changed before any is read',
  async (_, isZoomMeasured) => {
    const log: string[] = [];
    const texts = [200, 100].map((natural) => {
      const line = document.createElement('div');
      const text = line.appendChild(document.createElement('span'));
      if (isZoomMeasured) Object.assign(text, { currentCSSZoom: 1 });
      text.getBoundingClientRect = () => {
        log.push(`read ${text.style.zoom}`);
        return { width: natural * (isZoomMeasured ? Number(text.style.zoom || 1) : 1) } as DOMRect;
      };
      return { line, text };
    });
    const zoomsAt = async (width: number) => {
      for (const { line, text } of texts) {
        line.getBoundingClientRect = () => ({ width }) as DOMRect;
        textFit(text, 0.5);
      }
      // Lets the microtask that `textFit` has queued run first.
      await null;
      return texts.map(({ text }) => text.style.zoom);
    };
    // 80 / 200 is 0.4, raised to the least of 0.5; 80 / 100 is 0.8.
    expect(await zoomsAt(80)).toEqual(['0.5', '0.8']);
    expect(log).toEqual(['read ', 'read ', 'read 0.5', 'read 0.8']);
    expect(await zoomsAt(150)).toEqual(['0.75', '']);
    expect(await zoomsAt(300)).toEqual(['', '']);
  },
);
