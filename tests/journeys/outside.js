/** In place of a module's code: the same module from outside the sandbox. */
exports.process = (_source, file) => ({
  code: `module.exports = requireOutside(${JSON.stringify(file)});`,
});
