const { TestEnvironment } = require('jest-environment-node');

// From here on `require` takes TypeScript.
require('tsx/cjs');

// At its end a worker would give back its memory piece by piece, for longer than Jest waits: it then
// tells of something that was left open.
process.once('exit', () => process.exit());

const PARTS = ':is([data-container=screen],[role=dialog],[role=alert]):not([inert] *)';

const within = (time, promise, otherwise) =>
  Promise.race([
    promise,
    new Promise((resolve) => setTimeout(resolve, time, otherwise).unref()),
  ]).catch(String);

/** The code that keeps a page from answering. */
async function hangDescribe(debug) {
  if (!debug) return 'no answer';
  const paused = new Promise((resolve) => debug.once('Debugger.paused', resolve));
  debug.send('Debugger.pause').catch(() => {});
  const { callFrames = [] } = await within(5000, paused, {});
  const places = callFrames.slice(0, 12).map(async ({ functionName, location, url }) => {
    const { columnNumber: column, lineNumber: line, scriptId } = location;
    const { scriptSource } = await debug.send('Debugger.getScriptSource', { scriptId });
    const code = scriptSource.split('\n')[line].slice(Math.max(0, column - 60), column + 60);
    return `${functionName} ${url}:${line + 1}:${column} ${code}`;
  });
  const calls = await within(5000, Promise.all(places), []);
  return `no answer, ${calls.length > 0 ? `busy with\n${[calls].flat().join('\n')}` : 'and runs no code'}`;
}

/** What a phone has in front: its address, and the words of its screen, sheets and toasts. */
async function phoneDescribe(page, debug) {
  const parts = page.locator(PARTS).filter({ visible: true }).allInnerTexts();
  // The lite app's tabs have no screen of their own.
  const texts = parts.then((all) =>
    all.join('').trim() ? all : page.locator('body').allInnerTexts(),
  );
  const found = await within(5000, texts);
  if (!found) return `A phone at ${page.url()} showed ${await hangDescribe(debug)}`;
  const words = [found]
    .flat()
    .filter((text, at, all) => !all.some((other, index) => index < at && other.includes(text)))
    .join(' ‖ ');
  return `A phone at ${page.url()} showed ${words.replace(/\s+/g, ' ').slice(0, 600)}`;
}

/**
 * The exchange and the browsers' driver live outside the sandbox in which the tests of a file run:
 * so each worker loads them once, and they are quicker.
 */
module.exports = class Environment extends TestEnvironment {
  async setup() {
    await super.setup();
    this.global.requireOutside = require;
  }

  /** Adds to a failure what the phones showed then, which no run after it can tell. */
  async handleTestEvent({ name, error }) {
    if (name !== 'test_fn_failure' || !error?.stack) return;
    const { journeyBrowser, journeyDebuggers } = this.global;
    const pages = journeyBrowser?.contexts().flatMap((each) => each.pages()) ?? [];
    const phones = await Promise.all(
      pages.map((page) => phoneDescribe(page, journeyDebuggers.get(page))),
    );
    error.stack = error.stack.replace(/(?=\n\s+at )/, `\n${phones.join('\n')}`);
  }
};
