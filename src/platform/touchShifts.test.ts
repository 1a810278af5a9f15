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

test('two lists that move at the same moment hold back themselves, not the screen around them', () => {
  Object.assign(globalThis, { PerformanceObserver: Observer });
  document.elementFromPoint = () => null;
  require('./touchShifts');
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
  const pressable = [...document.querySelectorAll('button')]
    .filter((button) => getComputedStyle(button).pointerEvents !== 'none')
    .map((button) => button.textContent);
  expect(pressable).toEqual(['Buy']);
});
