/*
 * Checks that the document's title follows the first heading in sight while a screen changes in
 * place. The whole screen lies in an inert parent, which must not count as hiding its headings.
 */
import { pageTitleTake } from './pageTitle';

test('a page is called by the heading in sight, also beneath a sheet and once that changes', async () => {
  document.body.innerHTML =
    '<div><main><div inert><h1>Fixed</h1></div><h1></h1><h1>Flexible</h1></main></div>';
  const screen = document.querySelector('main')!;
  screen.parentElement!.toggleAttribute('inert', true);
  const end = pageTitleTake(screen)!;
  expect(document.title).toMatch(/^Flexible –/);

  const changes = {
    'Next step': () => {
      screen.lastElementChild!.firstChild!.nodeValue = 'Next step';
    },
    'Link sent': () => {
      screen.lastElementChild!.outerHTML = '<p><h2>Link sent</h2></p>';
    },
    Fixed: () => screen.firstElementChild!.removeAttribute('inert'),
  };
  for (const [name, change] of Object.entries(changes)) {
    change();
    // Mutation observers report in a microtask, so one awaited promise is enough.
    await Promise.resolve();
    expect(document.title).toMatch(new RegExp(`^${name} –`));
  }
  end();
});
