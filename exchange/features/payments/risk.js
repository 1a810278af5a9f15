// Stands in for the script of the card payments' risk check: the same global, with an id for the device.
(() => {
  const { origin } = new URL(document.currentScript.src);
  globalThis.Risk = {
    create: async (key) => ({
      publishRiskData: async () => {
        const answer = await fetch(`${origin}/provider/risk/session`, {
          method: 'POST',
          headers: { 'content-type': 'application/json' },
          body: JSON.stringify({ key }),
        });
        if (!answer.ok) throw new Error('Unknown key');
        return (await answer.json()).id;
      },
    }),
  };
})();
