// Query keys are made of function names, so those of the app's own functions must survive. The names
// in packages would only make the scripts bigger.
const minify = require('metro-minify-terser');

const PACKAGES = /(^|[\\/])node_modules[\\/]/;

module.exports = ({ config, ...file }) =>
  minify({
    ...file,
    config: PACKAGES.test(file.filename)
      ? config
      : { ...config, keep_fnames: true, mangle: { ...config.mangle, keep_fnames: true } },
  });
