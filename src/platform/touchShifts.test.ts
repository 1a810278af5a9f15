/**
 * Checks which buttons stay pressable after views have moved, by feeding made-up layout-shift
 * entries to the code under test. The fake observer's constructor sets movesTell; a test then
 * builds rows, tells moves, advances the fake timers and reads the result through pressable. The
 * modules are loaded with require once the fake is in place, because touchShifts looks for an
 * observer while it loads. The last test tells no moves and scrolls a list instead.
 */
type Move = { name: string; from: number; to: number };

let movesTell: (moves: Move[]) => void;

const boxAt = (top: number) => ({
  left: 0,
  top,
  right: 300,
  bottom: top + 40,
  width: 300,
  height: 40,
});

/** As browsers have it that tell what they have moved. */
class Observer {
  /**
   * Without this entry MOVES_ARE_TOLD would be false, no observer would be made and movesTell
   * would stay unset.
   */
  static readonly supportedEntryTypes = ['layout-shift'];
  constructor(onEntries: (list: { getEntries: () => object[] }) => void) {
    movesTell = (moves) => {
      const sources = moves.map(({ from, name, to }) => ({
        node: document.getElementById(name),
        previousRect: boxAt(from),
        currentRect: boxAt(to),
      }));
      onEntries({ getEntries: () => [{ startTime: performance.now(), sources }] });
    };
  }
  observe() {}
  takeRecords() {
    return [];
  }
}

Object.assign(globalThis, { PerformanceObserver: Observer });
// Nothing is found where a view was, so successorFind returns null and holds back no further view.
document.elementFromPoint = () => null;
const { rowPlaceTell } = require('./rowOrder');
const { isMovedUnder } = require('./touchMoves');
require('./touchShifts');
const { scrollToFound } = require('./scrollToFound');

beforeEach(() => jest.useFakeTimers());

function pressable(): (string | null)[] {
  return [...document.querySelectorAll('button')]
    .filter((button) => getComputedStyle(button).pointerEvents !== 'none')
    .map((button) => button.textContent);
}

test('two lists that move at the same moment hold back themselves, not the screen around them', () => {
  const [book, orders] = [
    ['101', '102', '103'],
    ['Order 1', 'Order 2'],
  ].map((names) => {
    const rows = names.map((name) => `<div id="${name}"><button>${name}</button></div>`);
    return `<div>${rows.join('')}</div>`;
  });
  document.body.innerHTML = `<div data-scrolls><button>Buy</button>${book}${orders}</div>`;

  // Five sources reach NAMED_MOST, so both lists are looked at as well. The orders share one shift
  // of 40, while the book's rows go by 20, -20 and 20, which counts as a change of order.
  movesTell([
    { name: 'Order 1', from: 300, to: 340 },
    { name: 'Order 2', from: 340, to: 380 },
    { name: '101', from: 100, to: 120 },
    { name: '102', from: 120, to: 100 },
    { name: '103', from: 140, to: 160 },
  ]);
  expect(pressable()).toEqual(['Buy']);
});

const NAMES = ['USDT', 'BTC', 'BNB', 'XRP', 'ADA', 'DOGE', 'TRX', 'TON'];

function listShow(): void {
  const rows = NAMES.map((name) => `<div><button id="${name}">${name}</button></div>`);
  document.body.innerHTML = `<div data-scrolls><div>${rows.join('')}</div></div>`;
  placesTell(NAMES);
  jest.advanceTimersByTime(1000);
}

function placesTell(order: string[]): void {
  for (const [index, name] of order.entries()) {
    const row = document.getElementById(name)!.parentElement!;
    // Rows are 40 high, as in boxAt: index 2 stands at 80px.
    row.style.top = `${index * 40}px`;
    rowPlaceTell(row, index);
  }
}

test('a row that stays where it is can be pressed while those below it change their order, also on a busy phone', () => {
  listShow();
  // The frame callbacks are never called, as if the phone had no time to draw.
  const frames = jest.spyOn(window, 'requestAnimationFrame').mockReturnValue(0);
  placesTell(['USDT', 'BTC', 'XRP', 'ADA', 'DOGE', 'TRX', 'TON', 'BNB']);
  jest.advanceTimersByTime(500);
  // BNB goes from index 2 to 7, and the rows it passes rise by 40. TON rises too, from 280 to 240,
  // but isn't among the five named, so it has to be found through its list.
  movesTell([
    { name: 'XRP', from: 120, to: 80 },
    { name: 'ADA', from: 160, to: 120 },
    { name: 'DOGE', from: 200, to: 160 },
    { name: 'TRX', from: 240, to: 200 },
    { name: 'BNB', from: 80, to: 280 },
  ]);
  expect(pressable()).toEqual(['USDT', 'BTC']);
  frames.mockRestore();
});

test('a touch that a busy phone tells of late counts for what was there when the finger came down', () => {
  listShow();
  const row = document.getElementById('XRP')!;
  document.elementFromPoint = () => row;
  movesTell([{ name: 'XRP', from: 400, to: 0 }]);
  // Touches 100 and 500 ms after the move are both judged at 600 ms, when every button can be
  // pressed again. Only the earlier one counts as moved under.
  const touchedAt = performance.now() + 100;
  jest.advanceTimersByTime(600);
  expect(pressable()).toEqual(NAMES);
  const isMovedAt = (at: number) => isMovedUnder({ clientX: 0, clientY: 0 }, at);
  expect([touchedAt, touchedAt + 400].map(isMovedAt)).toEqual([true, false]);
});

test('a list that typing sends back to its start takes no presses until that could be seen', () => {
  listShow();
  const search = document.body.appendChild(document.createElement('input'));
  document.querySelector('[data-scrolls]')!.scrollTop = 80;
  scrollToFound(search);
  jest.advanceTimersByTime(200);
  expect(pressable()).toEqual([]);
  jest.advanceTimersByTime(100);
  expect(pressable()).toEqual(NAMES);
  // It is there already.
  scrollToFound(search);
  expect(pressable()).toEqual(NAMES);
});
