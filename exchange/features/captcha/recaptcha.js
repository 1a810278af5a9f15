// Stands in for reCAPTCHA's script: it makes the same global, and refuses what that one refuses.
(() => {
  // Only available while the script first runs; execute() needs the origin much later.
  const { origin, searchParams } = new URL(document.currentScript.src);
  const siteKey = searchParams.get('render');
  let isReady = false;
  const enterprise = {
    ready: (callback) =>
      setTimeout(() => {
        // Set just before the callback, so execute() works inside it but is refused earlier.
        isReady = true;
        callback();
      }),
    execute: async (key, { action }) => {
      if (!isReady) throw new Error('reCAPTCHA is not ready');
      if (key !== siteKey) throw new Error(`Invalid site key or not loaded in api.js: ${key}`);
      // Letters, digits, underscores and slashes: "login/submit" passes, "log-in" and an empty
      // name don't.
      if (!/^[\w/]+$/.test(action)) throw new Error(`Invalid action name: ${action}`);
      const answer = await fetch(`${origin}/provider/recaptcha/token`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ key, action }),
      });
      return (await answer.json()).token;
    },
  };
  globalThis.grecaptcha = { enterprise };
})();
