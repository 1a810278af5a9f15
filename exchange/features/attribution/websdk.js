// Stands in for AppsFlyer's script: it works off the queue, and goes on with what comes later.
(() => {
  const { origin, searchParams } = new URL(document.currentScript.src);
  const name = globalThis.AppsFlyerSdkObject;
  const { id, plugins, q } = globalThis[name];
  if (id.pba.webAppId !== searchParams.get('af_id') || !plugins) throw new Error('Not set up');

  const report = (type, value) =>
    fetch(`${origin}/provider/appsflyer/events`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ type, value }),
    });
  const take = (product, call, value) => {
    if (product !== 'pba' || call !== 'setCustomerUserId') throw new Error(`No ${product}.${call}`);
    void report(call, value);
  };

  if (!/\bafUserId=/.test(document.cookie)) {
    // biome-ignore lint/suspicious/noDocumentCookie: as the service's own script does
    document.cookie = `afUserId=${crypto.randomUUID()}-p; path=/; max-age=31536000`;
  }
  void report('LOAD', location.href);
  for (const [time, ...call] of q) if (time <= Date.now()) take(...call);
  globalThis[name] = take;
})();
