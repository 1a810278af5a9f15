/*
 * Presses a main button, renames it as an answer would, and checks where the focus is afterwards.
 * No finger is involved, so a new name is answered by moving the focus.
 */
import './buttonRenamed';

test('who presses again while a button is busy goes on from it, unless it has become another one', async () => {
  document.body.innerHTML =
    '<div role="dialog"><div data-main-button><button>Get a new rate</button></div></div>';
  const button = document.querySelector('button')!;
  const answer = async (text: string) => {
    button.click();
    button.setAttribute('aria-disabled', 'true');
    button.textContent = 'Getting a new rate';
    // Lets the observer run while the button is busy; it must ignore the words shown meanwhile.
    await null;
    // This press comes while the button is busy, so the words of the first press stay the ones to
    // compare with.
    button.click();
    button.textContent = text;
    button.removeAttribute('aria-disabled');
    await null;
    return document.activeElement;
  };
  button.focus();
  expect(await answer('Get a new rate')).toBe(button);
  expect(await answer('Convert')).toBe(document.querySelector('[role=dialog]'));

  // It may have become busy by itself.
  button.focus();
  button.setAttribute('aria-disabled', 'true');
  button.textContent = 'Getting a new rate';
  expect(await answer('Convert')).toBe(document.querySelector('[role=dialog]'));
});

test('a button that says something else because of what is typed leaves the focus in the field', async () => {
  document.body.innerHTML =
    '<div role="dialog"><input /><div data-main-button><button>Transfer</button></div></div>';
  const field = document.querySelector('input')!;
  const button = document.querySelector('button')!;
  field.focus();
  button.click();
  // Typing ends the watch. Without this event the new name would take the focus to the dialog,
  // since the field had it when the button was pressed.
  field.dispatchEvent(new Event('input', { bubbles: true }));
  button.textContent = 'Continue';
  await null;
  expect(document.activeElement).toBe(field);
});
