const { default: Sequencer } = require('@jest/test-sequencer');

/** The tour takes longest by far, and opens several phones: begun last, it would run on alone. */
module.exports = class extends Sequencer {
  sort(tests) {
    const isTour = ({ path }) => path.endsWith('tour.test.ts');
    return super.sort(tests).sort((a, b) => isTour(b) - isTour(a));
  }
};
