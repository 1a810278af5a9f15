module.exports = (api) => {
  api.cache(true);
  const plugins = ['./scripts/build/directImports.js'];
  // Tests run without a bundler, so nothing else would load `import()` for them.
  if (process.env.NODE_ENV === 'test') plugins.push('@babel/plugin-transform-dynamic-import');
  return { presets: ['babel-preset-expo'], plugins };
};
