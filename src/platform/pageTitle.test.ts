import { pageTitleTake } from './pageTitle';

test('a page is called by the heading in sight, also beneath a sheet', () => {
  document.body.innerHTML =
    '<div><main><div inert><h1>Fixed</h1></div><h1></h1><h1>Flexible</h1></main></div>';
  const screen = document.querySelector('main')!;
  screen.parentElement!.toggleAttribute('inert', true);
  pageTitleTake(screen);
  expect(document.title).toMatch(/^Flexible –/);
});
