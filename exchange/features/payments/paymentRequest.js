// Stands in for the browser's wallet: the same global, whose sheet is a page of this exchange. It refuses
// what Google Pay refuses.
(() => {
  // document.currentScript is set only while the script first runs and is null in later callbacks,
  // so the origin is read here. It is the server that sent the script, which may differ from the
  // page's own.
  const { origin } = new URL(document.currentScript.src);

  // Runs for each method in the constructor, so a bad configuration throws before any sheet can be
  // opened.
  const check = ({ supportedMethods, data }) => {
    const { allowedPaymentMethods, apiVersion, environment, merchantInfo } = data;
    const isSound =
      supportedMethods === 'https://google.com/pay' &&
      apiVersion === 2 &&
      ['PRODUCTION', 'TEST'].includes(environment) &&
      merchantInfo?.merchantId &&
      allowedPaymentMethods.every(
        ({ tokenizationSpecification: { parameters } }) => parameters.gatewayMerchantId,
      );
    if (!isSound) throw new TypeError('Google Pay: DEVELOPER_ERROR');
  };

  const sheetShow = ({ currency, value }) =>
    new Promise((resolve, reject) => {
      const address = `${origin}/provider/wallet/sheet?${new URLSearchParams({ currency, value })}`;
      const sheet = window.open(address, '_blank', 'popup,width=480,height=640');
      if (!sheet) throw new DOMException('No press opened it', 'SecurityError');
      const end = () => {
        clearInterval(timer);
        removeEventListener('message', listen);
      };
      const listen = ({ data, source }) => {
        // Any window can post messages here, so only the opened sheet's own payment-data message
        // settles the promise.
        if (source !== sheet || data.type !== 'payment-data') return;
        end();
        sheet.close();
        resolve({ details: data.data, complete: async () => {} });
      };
      // The opener gets no event when another window closes, so the sheet is polled four times a
      // second. A successful payment clears this timer before closing the sheet, or the closing
      // would count as a cancellation.
      const timer = setInterval(() => {
        if (!sheet.closed) return;
        end();
        reject(new DOMException('The sheet was closed', 'AbortError'));
      }, 250);
      addEventListener('message', listen);
    });

  globalThis.PaymentRequest = class {
    constructor(methods, { total }) {
      methods.forEach(check);
      this.canMakePayment = async () => true;
      this.show = () => sheetShow(total.amount);
    }
  };
})();
