import { inputEnter, inputEnterMark } from './fieldOrder';

// Nothing has a size here, which is how what can't be seen is told.
Object.defineProperty(HTMLElement.prototype, 'offsetWidth', { value: 1 });

const FORMS = {
  withdrawal: `
  <input id=address><button id=paste></button>
  <input type=date tabindex=-1>
  <button id=network data-field></button>
  <input id=amount><button id=max></button>
  <div role=radiogroup>
    <div id=slow role=radio tabindex=0></div>
    <div id=fast role=radio tabindex=0 aria-checked=true></div>
  </div>
  <div data-main-button><button data-way-out></button><button id=send></button></div>
  <input id=later>`,
  currencies: `
  <div data-field-frame><input id=search enterkeyhint=search><button id=clear></button></div>
  <button id=row></button>
  <div data-main-button><button id=send></button></div>`,
};

const byId = (id: string) => document.getElementById(id)!;

test.each([
  ['withdrawal', 'address', { tab: 'network', enter: 'network' }],
  ['withdrawal', 'network', { tab: 'amount' }],
  ['withdrawal', 'amount', { tab: 'fast', enter: 'send' }],
  ['withdrawal', 'fast', { tab: 'send' }],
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
