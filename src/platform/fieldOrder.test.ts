/*
 * Presses keys in small forms written as HTML and checks where the focus lands or whether the main
 * button is clicked. Importing the module puts its `keydown` listener on the window, so Tab and
 * typing are tested by dispatched events, Enter by calling `inputEnter`. The module remembers
 * whether the latest key led back, so the order of presses matters.
 */
import { inputEnter, inputEnterMark } from './fieldOrder';

// Nothing has a size here, which is how what can't be seen is told.
Object.defineProperty(HTMLElement.prototype, 'offsetWidth', { value: 1 });

/**
 * Buttons without a mark, such as `paste` and `max`, are to be passed over. `tabindex=-1` takes
 * the date out of the way, `data-way-out` keeps its button from counting as the main one, and
 * `later` lies beyond that.
 */
const FORMS = {
  withdrawal: `
  <input id=address><button id=paste></button>
  <input type=date tabindex=-1>
  <button id=contacts data-tab-stop></button>
  <button id=network data-field></button>
  <input id=amount><button id=max></button>
  <div role=radiogroup>
    <div id=slow role=radio tabindex=0></div>
    <div id=fast role=radio tabindex=0 aria-checked=true></div>
  </div>
  <div data-main-button><button data-way-out></button><button id=send></button></div>
  <input id=later>`,
  purchase: `
  <input id=pay><button id=payUnit data-field=unit></button><button id=proposed></button>
  <input id=get><button id=getUnit data-field=unit></button>
  <div data-main-button><button id=send></button></div>`,
  currencies: `
  <div data-field-frame><input id=search enterkeyhint=search><button id=clear></button></div>
  <button id=row></button>
  <div data-main-button><button id=send></button></div>`,
};

/**
 * For `day` no field counts: one is a search, `message` stands in the main button's place, and
 * `price` belongs to the region. For `market`, inside that region, `price` does count.
 */
const CHART = `
  <div id=day role=tab tabindex=0></div><button id=indicators></button>
  <input enterkeyhint=search>
  <div data-main-button><input id=message><button id=buy></button></div>
  <div role=region>
    <div id=market role=tab tabindex=0></div><button id=help></button>
    <input id=price>
    <div data-main-button><button id=send></button></div>
  </div>`;

const byId = (id: string) => document.getElementById(id)!;

// From `amount`, Tab meets `slow` first but lands on `fast`, the checked one of its group; Enter
// finds no further field before the main button and presses `send`. From `pay`, Enter skips
// `payUnit` because of `data-field=unit`.
test.each([
  ['withdrawal', 'address', { tab: 'contacts', enter: 'network' }],
  ['withdrawal', 'network', { tab: 'amount' }],
  ['withdrawal', 'amount', { tab: 'fast', enter: 'send' }],
  ['withdrawal', 'fast', { tab: 'send' }],
  ['purchase', 'pay', { tab: 'payUnit', enter: 'get' }],
  ['purchase', 'payUnit', { tab: 'get' }],
  ['purchase', 'get', { tab: 'getUnit', enter: 'send' }],
  ['currencies', 'search', { tab: 'row' }],
] as const)('in the form of %s, keys lead on from #%s', (form, from, to) => {
  document.body.innerHTML = `<div role=dialog>${FORMS[form]}</div>`;
  const pressed = jest.fn();
  document.addEventListener('click', ({ target }) => pressed((target as Element).id));
  byId(from).focus();
  byId(from).dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, key: 'Tab' }));
  expect(document.activeElement?.id).toBe(to.tab);

  if (!('enter' in to)) return;
  byId(from).focus();
  inputEnterMark(byId(from));
  inputEnter(byId(from));
  if (to.enter === 'send') expect(pressed).toHaveBeenCalledWith('send');
  else expect(document.activeElement?.id).toBe(to.enter);
});

test('a tab leads to the next field only where there is one: elsewhere, the browser visits everything', () => {
  document.body.innerHTML = CHART;
  const tabPress = (id: string) => {
    byId(id).focus();
    const options = { bubbles: true, cancelable: true, key: 'Tab' };
    // `dispatchEvent` returns false once a listener has prevented the default, so true leaves the
    // move to the browser.
    const isBrowsers = byId(id).dispatchEvent(new KeyboardEvent('keydown', options));
    return isBrowsers ? 'browser' : document.activeElement?.id;
  };
  expect(tabPress('day')).toBe('browser');
  expect(tabPress('market')).toBe('price');
});

test('on a phone, Enter sends nothing while something may still be chosen below the keyboard', () => {
  jest.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  document.body.innerHTML = FORMS.withdrawal;
  const pressed = jest.fn();
  byId('send').addEventListener('click', pressed);
  byId('amount').focus();
  // The radios before `send` are still a question, so Enter has no target and the field only loses
  // the focus.
  inputEnter(byId('amount'));
  expect(document.activeElement).toBe(document.body);
  expect(pressed).not.toHaveBeenCalled();

  // What it presses has the focus then: nobody is led out of the form.
  document.body.innerHTML = FORMS.purchase;
  byId('get').focus();
  inputEnter(byId('get'));
  expect(document.activeElement?.id).toBe('send');
  jest.restoreAllMocks();
});

test('who goes back and types means the field, not the button that helps beside it', () => {
  document.body.innerHTML = FORMS.withdrawal;
  const press = (key: string, shiftKey = false) =>
    document.activeElement!.dispatchEvent(
      new KeyboardEvent('keydown', { bubbles: true, key, shiftKey }),
    );
  byId('slow').focus();
  // This only makes the module remember going back: a dispatched key has no default move, so the
  // focus is set by hand below.
  press('Tab', true);
  byId('max').focus();
  press('5');
  expect(document.activeElement?.id).toBe('amount');

  // The 5 before has ended the way back, so this one stays on the button.
  byId('max').focus();
  press('5');
  expect(document.activeElement?.id).toBe('max');
});
