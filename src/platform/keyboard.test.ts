// Checks that a pushed-up page is scrolled back for a field of its own, but not for a focused
// iframe.
test.each([
  ['input', 1],
  ['iframe', 0],
])('a page that the browser pushes up for an %s is moved back %i times', async (tag, times) => {
  const viewport = Object.assign(new EventTarget(), { height: 400, offsetTop: 200, scale: 1 });
  Object.assign(window, { visualViewport: viewport, scrollTo: jest.fn() });
  // The module adds its viewport listeners while loading, so it must load afresh after the fake.
  jest.resetModules();
  require('./keyboard');
  const field = document.createElement(tag);
  field.tabIndex = 0;
  document.body.append(field);
  field.focus();
  viewport.dispatchEvent(new Event('scroll'));
  expect(window.scrollTo).toHaveBeenCalledTimes(times);
});
