/*
 * Builds the Google Pay requests in the form the payment sheet takes, and reads the wallet's
 * answer. The readiness check and the payment share one base, so the device is asked about the
 * same card methods that the payment will use; the payment adds only its transaction and shipping
 * settings. The reader takes the signed fields out of the token and renames the billing address to
 * this app's keys.
 */
import type { PaymentSheetMethod } from '#/platform/paymentSheet';

type GooglePayEnv = { environment: string; gatewayMerchantId: string; merchantId: string };

export type GooglePayBillingAddress = Partial<
  Record<'city' | 'country' | 'state' | 'street' | 'zipcode', string>
>;

type GooglePayResult = {
  signature: string;
  protocolVersion: string;
  signedMessage: string;
  billingAddress?: GooglePayBillingAddress;
};

/** The wallet's answer, as far as it is read. */
export type GooglePayData = {
  paymentMethodData: {
    tokenizationData: { token: string };
    info?: {
      billingAddress?: Partial<
        Record<
          'address1' | 'administrativeArea' | 'countryCode' | 'locality' | 'postalCode',
          string
        >
      >;
    };
  };
};

function depositGooglePayPaymentMethods({ gatewayMerchantId }: GooglePayEnv) {
  // The full billing address is asked for here; it comes back under `info` in the answer.
  return [
    {
      type: 'CARD',
      parameters: {
        allowedAuthMethods: ['PAN_ONLY', 'CRYPTOGRAM_3DS'],
        allowedCardNetworks: ['VISA', 'MASTERCARD'],
        billingAddressRequired: true,
        billingAddressParameters: { format: 'FULL' },
      },
      tokenizationSpecification: {
        type: 'PAYMENT_GATEWAY',
        parameters: { gateway: 'checkoutltd', gatewayMerchantId },
      },
    },
  ];
}

/**
 * The extra fields are spread last, so one that shares a name with a base field would replace it.
 */
function requestMake(env: GooglePayEnv, more?: object): PaymentSheetMethod[] {
  const data = {
    apiVersion: 2,
    apiVersionMinor: 0,
    environment: env.environment,
    merchantInfo: { merchantId: env.merchantId, merchantName: 'Korvex' },
    allowedPaymentMethods: depositGooglePayPaymentMethods(env),
    ...more,
  };
  return [{ supportedMethods: 'google_pay', data }];
}

export function depositGooglePayIsReadyRequest(env: GooglePayEnv): PaymentSheetMethod[] {
  return requestMake(env);
}

export function depositGooglePayRequest(
  { price, ticker }: { price: string; ticker: string },
  env: GooglePayEnv,
): PaymentSheetMethod[] {
  // The price is passed on as the string it is. ESTIMATED tells the wallet that the final total
  // may still differ.
  return requestMake(env, {
    shippingAddressRequired: false,
    transactionInfo: {
      countryCode: 'LT',
      currencyCode: ticker,
      totalPrice: price,
      totalPriceStatus: 'ESTIMATED',
    },
  });
}

/** Throws when the answer is none of the wallet's. */
export function depositGooglePayResultFromData(data: unknown): GooglePayResult {
  // The cast checks nothing at run time; an answer without paymentMethodData throws right here.
  const { tokenizationData, info } = (data as GooglePayData).paymentMethodData;
  // The token is itself JSON text and needs a parse of its own, which throws when the text is
  // malformed.
  const { signature, protocolVersion, signedMessage }: GooglePayResult = JSON.parse(
    tokenizationData.token,
  );
  // Whatever else the token holds is dropped.
  const result = { signature, protocolVersion, signedMessage };
  // No `billingAddress` key means none in the result either. A key with an undefined value goes on
  // and gives an address whose fields are all undefined.
  if (!info || !('billingAddress' in info)) return result;

  const address = info.billingAddress ?? {};
  const billingAddress = {
    city: address.locality,
    country: address.countryCode,
    state: address.administrativeArea,
    street: address.address1,
    zipcode: address.postalCode,
  };
  return { ...result, billingAddress };
}
