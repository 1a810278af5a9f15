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
}

Object.assign(globalThis, { PerformanceObserver: Observer });
document.elementFromPoint = () => null;
const { rowPlaceNote } = require('./touchShifts');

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

  movesTell([
    { name: 'Order 1', from: 300, to: 340 },
    { name: 'Order 2', from: 340, to: 380 },
    { name: '101', from: 100, to: 120 },
    { name: '102', from: 120, to: 100 },
    { name: '103', from: 140, to: 160 },
  ]);
  expect(pressable()).toEqual(['Buy']);
});

test('a row that stays where it is can be pressed while those below it change their order', () => {
  jest.useFakeTimers();
  const names = ['USDT', 'BTC', 'BNB', 'XRP', 'ADA', 'DOGE', 'TRX', 'TON'];
  const rows = names.map((name) => `<div><button id="${name}">${name}</button></div>`);
  document.body.innerHTML = `<div data-scrolls>${rows.join('')}</div>`;
  const placesTell = (order: string[]) => {
    for (const [index, name] of order.entries()) {
      const row = document.getElementById(name)!.parentElement;
      rowPlaceNote(row, { left: 0, top: index * 40 });
    }
  };
  placesTell(names);
  jest.advanceTimersByTime(1000);
  placesTell(['USDT', 'BTC', 'XRP', 'ADA', 'DOGE', 'TRX', 'TON', 'BNB']);
  movesTell([
    { name: 'XRP', from: 120, to: 80 },
    { name: 'ADA', from: 160, to: 120 },
    { name: 'DOGE', from: 200, to: 160 },
    { name: 'TRX', from: 240, to: 200 },
    { name: 'BNB', from: 80, to: 280 },
  ]);
  expect(pressable()).toEqual(['USDT', 'BTC']);
});
