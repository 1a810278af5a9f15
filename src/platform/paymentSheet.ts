import { scriptLoad } from './scriptLoad';

/** A wallet, and what it is asked in its own words. */
export type PaymentSheetMethod = {
  supportedMethods: 'google_pay';
  data: { transactionInfo?: { currencyCode: string; totalPrice: string } } & Record<
    string,
    unknown
  >;
};

const PAYMENT_SHEET_DISMISSED = 'cancelledByUser';

const WALLETS = { google_pay: 'https://google.com/pay' };

function totalOf([method]: PaymentSheetMethod[]) {
  const { currencyCode = 'EUR', totalPrice = '0' } = method?.data.transactionInfo ?? {};
  return { currency: currencyCode, value: totalPrice };
}

/** `standIn` is a script with a `PaymentRequest` of its own, for browsers without a wallet. */
async function requestMake(
  methods: PaymentSheetMethod[],
  standIn: string | undefined,
): Promise<PaymentRequest> {
  if (standIn) await scriptLoad(standIn, 'PaymentRequest');
  return new PaymentRequest(
    methods.map(({ supportedMethods, data }) => ({
      supportedMethods: WALLETS[supportedMethods],
      data,
    })),
    { total: { label: 'Total', amount: totalOf(methods) } },
  );
}

export const paymentSheet = {
  canPay: async (methods: PaymentSheetMethod[], standIn?: string): Promise<boolean> =>
    'PaymentRequest' in window && (await requestMake(methods, standIn)).canMakePayment(),

  /**
   * Resolves with the wallet's answer; fails with `PAYMENT_SHEET_DISMISSED` when the user closes
   * the sheet. Browsers open it only shortly after a press.
   */
  show: async (methods: PaymentSheetMethod[], standIn?: string): Promise<unknown> => {
    const request = await requestMake(methods, standIn);
    try {
      const response = await request.show();
      // The wallet has only handed the card over: whether the bank pays is told by the app.
      await response.complete('unknown');
      return response.details;
    } catch (error) {
      throw (error as Error).name === 'AbortError' ? PAYMENT_SHEET_DISMISSED : error;
    }
  },
};
