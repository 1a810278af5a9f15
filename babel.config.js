module.exports = (api) => {
  api.cache(true);
  const plugins = ['./scripts/build/directImports.js', './scripts/build/awaitsFollowed.js'];
  // Tests run without a bundler, so nothing else would load `import()` for them.
  if (process.env.NODE_ENV === 'test') plugins.push('@babel/plugin-transform-dynamic-import');
  // A component that it left out would keep its old texts when the language changes.
  const compiler = { panicThreshold: 'all_errors' };
  return { presets: [['babel-preset-expo', { 'react-compiler': compiler }]], plugins };
};
