// Runs before each command (`node -r`) and tells whoever has an old Node.js which one is needed. That
// one must be able to read this file, so it keeps to what Node.js 8 knew.
const { engines } = require('../package.json');

const numbers = (version) => /(\d+)\.(\d+)/.exec(version).slice(1).map(Number);
const [major, minor] = numbers(process.versions.node);
const [majorMin, minorMin] = numbers(engines.node);
if (major < majorMin || (major === majorMin && minor < minorMin)) {
  console.error(
    `\nNode.js ${majorMin}.${minorMin} or later is needed; this is ${process.versions.node}.`,
  );
  process.exit(1);
}
