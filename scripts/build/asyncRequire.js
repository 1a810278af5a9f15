// What `import()` compiles to. The bundler's own form first tries the module as it is; here a module
// can lie in a file that came for another screen while what it needs hasn't come yet, so its files
// are always awaited first.
function filesLoad(moduleId, paths) {
  // A release finds a module's files by its id.
  const path = globalThis.__chunks ? String(moduleId) : paths?.[moduleId];
  const load = globalThis[`${globalThis.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`];
  return path && load ? load(path) : Promise.resolve();
}

function asyncRequire(moduleId, paths) {
  return filesLoad(moduleId, paths).then(() => require.importAll(moduleId));
}

asyncRequire.prefetch = (moduleId, paths) => {
  filesLoad(moduleId, paths).catch(() => {});
};

module.exports = asyncRequire;
