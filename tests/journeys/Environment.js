const { TestEnvironment } = require('jest-environment-node');

// From here on `require` takes TypeScript.
require('tsx/cjs');

// At its end a worker would give back its memory piece by piece, for longer than Jest waits: it then
// tells of something that was left open.
process.once('exit', () => process.exit());

const PARTS = ':is([data-container=screen],[role=dialog],[role=alert]):not([inert] *)';

/** What a phone has in front: its address, and the words of its screen, sheets and toasts. */
async function phoneDescribe(page) {
  const late = new Promise((resolve) => setTimeout(resolve, 5000, ['no answer']).unref());
  const parts = page.locator(PARTS).filter({ visible: true }).allInnerTexts();
  // The lite app's tabs have no screen of their own.
  const texts = parts.then((all) =>
    all.join('').trim() ? all : page.locator('body').allInnerTexts(),
  );
  const words = (await Promise.race([texts, late]).catch((error) => [String(error)]))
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
    const contexts = this.global.journeyBrowser?.contexts() ?? [];
    const phones = await Promise.all(contexts.flatMap((each) => each.pages()).map(phoneDescribe));
    error.stack = error.stack.replace(/(?=\n\s+at )/, `\n${phones.join('\n')}`);
  }
};
