const { TestEnvironment } = require('jest-environment-node');

// From here on `require` takes TypeScript.
require('tsx/cjs');

/**
 * The exchange and the browsers' driver live outside the sandbox in which the tests of a file run:
 * so each worker loads them once, and they are quicker.
 */
module.exports = class Environment extends TestEnvironment {
  async setup() {
    await super.setup();
    this.global.requireOutside = require;
  }
};
