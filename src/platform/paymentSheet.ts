/** A wallet, and what it is asked in its own words. */
export type PaymentSheetMethod = {
  supportedMethods: 'google_pay';
  data: { transactionInfo?: { currencyCode: string; totalPrice: string } } & Record<
    string,
    unknown
  >;
};

type PaymentSheetOptions = {
  /** A page that takes the wallet's place, where there is no HTTPS or no merchant. */
  sheetUrl?: string;
};

type StandInMessage = { type: 'payment-data'; data: unknown };

const PAYMENT_SHEET_DISMISSED = 'cancelledByUser';

const WALLETS = { google_pay: 'https://google.com/pay' };
const WINDOW_FEATURES = 'popup,width=480,height=640';
const CLOSED_CHECK_INTERVAL = 250;

function totalOf([method]: PaymentSheetMethod[]) {
  const { currencyCode = 'EUR', totalPrice = '0' } = method?.data.transactionInfo ?? {};
  return { currency: currencyCode, value: totalPrice };
}

function requestMake(methods: PaymentSheetMethod[]): PaymentRequest {
  return new PaymentRequest(
    methods.map(({ supportedMethods, data }) => ({
      supportedMethods: WALLETS[supportedMethods],
      data,
    })),
    { total: { label: 'Total', amount: totalOf(methods) } },
  );
}

async function walletShow(methods: PaymentSheetMethod[]): Promise<unknown> {
  try {
    const response = await requestMake(methods).show();
    // The wallet has only handed the card over: whether the bank pays is told by the app.
    await response.complete('unknown');
    return response.details;
  } catch (error) {
    throw (error as Error).name === 'AbortError' ? PAYMENT_SHEET_DISMISSED : error;
  }
}

function standInShow(methods: PaymentSheetMethod[], sheetUrl: string): Promise<unknown> {
  const address = new URL(`${sheetUrl}?${new URLSearchParams(totalOf(methods))}`);
  const opened = window.open(address, '_blank', WINDOW_FEATURES);
  if (!opened) return Promise.reject(new Error('The browser blocked the payment window'));

  return new Promise((resolve, reject) => {
    const stop = () => {
      clearInterval(timer);
      window.removeEventListener('message', listen);
    };
    const listen = ({ data, origin, source }: MessageEvent<StandInMessage>) => {
      if (source !== opened || origin !== address.origin || data.type !== 'payment-data') return;
      stop();
      opened.close();
      resolve(data.data);
    };
    const timer = setInterval(() => {
      if (!opened.closed) return;
      stop();
      reject(PAYMENT_SHEET_DISMISSED);
    }, CLOSED_CHECK_INTERVAL);
    window.addEventListener('message', listen);
  });
}

export const paymentSheet = {
  canPay: async (methods: PaymentSheetMethod[], { sheetUrl }: PaymentSheetOptions) =>
    !!sheetUrl || ('PaymentRequest' in window && (await requestMake(methods).canMakePayment())),

  /**
   * Resolves with the wallet's answer; fails with `PAYMENT_SHEET_DISMISSED` when the user closes
   * the sheet. Browsers open it only shortly after a press.
   */
  show: (methods: PaymentSheetMethod[], { sheetUrl }: PaymentSheetOptions): Promise<unknown> =>
    sheetUrl ? standInShow(methods, sheetUrl) : walletShow(methods),
};
