import { envServer } from '#/shared/env/utils/envServer';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const QrCodeType = {
  Affiliate: 'a',
  Authorization: 'authorization',
  Codes: 'codes',
  ExpressWithdraw: 'express-withdraw',
  Marketing: 'marketing',
  QuickSend: 'quicksend',
  Referral: 'referral',
} as const;
export type QrCodeType = EnumValue<typeof QrCodeType>;

/** `value` is what the code's use needs: a sign-in or promo code, a nickname, or the whole text. */
type QrCodeData = { codeType: QrCodeType; value: string };

/** What tells the kinds apart, the most particular first. */
const MARKERS: readonly [string, QrCodeType][] = [
  ['kx_login_', QrCodeType.Authorization],
  ['quicksend/chat', QrCodeType.QuickSend],
  ['referral', QrCodeType.Referral],
  ['/a/', QrCodeType.Affiliate],
  ['/m/', QrCodeType.Marketing],
  ['express-withdraw', QrCodeType.ExpressWithdraw],
];

const KX_CODE = /[a-z\d]+(?:-[\da-f]+){4}[a-z]+/i;

function urlOf(text: string): URL | undefined {
  try {
    return new URL(text, envServer().frontend);
  } catch {
    return undefined;
  }
}

function payloadOf(codeType: QrCodeType, text: string, { searchParams }: URL): string | null {
  switch (codeType) {
    case QrCodeType.Authorization:
      return searchParams.get('qr') ?? text;
    case QrCodeType.QuickSend:
      return searchParams.get('nickname') || null;
    case QrCodeType.Marketing:
      return searchParams.get('kxcode') ?? '';
    default:
      return text;
  }
}

/** What a scanned text is to the app; nothing when it isn't meant for it. */
export function processQrCodeData(text: string): QrCodeData | undefined {
  const url = urlOf(text);
  if (!url) return undefined;
  const codeType = MARKERS.find(([marker]) => text.includes(marker))?.[1];
  if (codeType) {
    const value = payloadOf(codeType, text, url);
    return value === null ? undefined : { codeType, value };
  }
  const code = KX_CODE.exec(text)?.[0];
  return code ? { codeType: QrCodeType.Codes, value: code } : undefined;
}
