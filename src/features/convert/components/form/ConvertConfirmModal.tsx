/*
 * Asks for a conversion quote, shows it with a countdown, and confirms it under a key that marks
 * repeats of the same confirmation. A quote that runs out while it is merely offered is renewed on
 * its own, and a renewal that fails leaves a button to try again. The `stage` state steers the
 * button and the notice, and a ref remembers a confirmation whose outcome is unknown. From then on
 * the same quote and key are sent again, and a later refusal isn't taken for the answer.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { ANNOUNCED } from '#/platform/announced';
import { randomId } from '#/platform/randomId';
import { useAction } from '#/shared/action/useAction';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import {
  apiErrorHasField,
  apiErrorIsRefusal,
  apiOutcomeIsUnknown,
} from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import {
  AlertWarning,
  ButtonSimple,
  Modal,
  ModalClosedError,
  type ModalProps,
  SPACE,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import { durationToSeconds } from '#/shared/time/duration';
import { useDeviceTime } from '#/shared/time/useDeviceTime';
import {
  type ConvertHistoryItem,
  convertConfirmMutation,
  convertErrorIsShortBalance,
  convertQuoteMutation,
} from '../../core/api/conversions';
import {
  type ConvertEstimateParams,
  type ConvertEstimatePreview,
  convertEstimatePreviewQuery,
} from '../../core/api/convertRates';
import type { ConvertBalance } from '../../core/convertBalance';
import {
  ConvertConfirmRow,
  ConvertNoFeesBadge,
  ConvertTable,
  ConvertTableRow,
} from './convertFigures';

/** Of a quote that doesn't tell its own, in seconds. */
const LIFETIME = 10;

type QuoteOrder = { balance: ConvertBalance; params: ConvertEstimateParams };

/** Its time is counted from the request, so it never ends later here than on the exchange. */
type TimedQuote = ConvertEstimatePreview & {
  id: string;
  /**
   * In milliseconds of the device's clock, unlike `lifetime`, which is in seconds.
   */
  askedAt: number;
  /** Of its confirmation, however often that is sent before it is answered. */
  key: string;
  lifetime: number;
};

/**
 * Gives a quote that can be shown as it is. It rejects if the quote request fails, and also if the
 * quote lacks figures and the preview request fails.
 */
export async function convertQuoteAsk({ balance, params }: QuoteOrder): Promise<TimedQuote> {
  const askedAt = Date.now();
  // The spot balance is named in the request; for another balance the field is left out.
  const body = balance === BalanceType.Spot ? { ...params, balance } : params;
  const { give, id, lifetime, rate, receive } = await mutationExecute(convertQuoteMutation(), body);
  // The figures are taken from one source as a set: if either amount is missing, the rate comes
  // from the preview too, so it can't disagree with the amounts beside it.
  const figures =
    give && receive
      ? { give, rate, receive }
      : await queryFetch(convertEstimatePreviewQuery(params));
  // With `??` a lifetime of 0 is kept, and just a missing one becomes 10. Each quote gets a new
  // key, so a renewed quote isn't confirmed under the key of the one before.
  return { ...figures, id, askedAt, key: randomId(), lifetime: lifetime ?? LIFETIME };
}

/**
 * "unknown": the confirmation got no answer. Only that same quote may be confirmed then, which can't
 * convert twice.
 */
type Stage = 'offered' | 'renewing' | 'lapsed' | 'unknown';

/** Shows a quote until it is confirmed. It fails with the exchange's error when funds are short. */
export function ConvertConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<QuoteOrder & { quote: TimedQuote }, ConvertHistoryItem>) {
  const { balance, params } = payload;
  const { from, to } = params;
  // The payload gives the first quote; renewals replace it here, while `payload` goes on supplying
  // the balance and params to ask with.
  const [quote, setQuote] = useState(payload.quote);
  const [stage, setStage] = useState<Stage>('offered');
  /** Why nobody knows whether the quote was converted. */
  const lostRef = useRef<unknown>(undefined);
  // Both figures must be above zero before an offered quote can be confirmed; otherwise its button
  // is disabled.
  const isKnown = new Decimal(quote.give).gt(0) && new Decimal(quote.receive).gt(0);
  const age = durationToSeconds(useDeviceTime(quote.askedAt) - quote.askedAt);
  // Whole seconds that have passed are taken off. With a lifetime of 10, an age of 3.7 leaves 7,
  // and an age of 12 gives -2, held at 0. An answer that took two seconds thus starts its
  // countdown at 8.
  const secondsLeft = Math.max(quote.lifetime - Math.floor(age), 0);

  // Both outcomes are handled inside, which is why callers needn't wait for it or catch anything.
  // Short funds end the modal with that error; another failure leaves the old quote on screen as
  // lapsed, and the button then calls this again.
  const renew = async () => {
    setStage('renewing');
    await convertQuoteAsk(payload).then(
      (next) => {
        setQuote(next);
        setStage('offered');
      },
      (error) => (convertErrorIsShortBalance(error) ? onReject(error) : setStage('lapsed')),
    );
  };

  // Every path throws, so a failed confirmation can't reach `recordFill` and pass for a
  // conversion.
  const failureHandle = (error: unknown): never => {
    // The ref isn't cleared while the modal lives: once an outcome is unknown, a later refusal is
    // answered with this first error. An error that is no refusal leaves quote and key alone, so a
    // repeat sends the same pair.
    if (apiOutcomeIsUnknown(error)) lostRef.current = error;
    if (!apiErrorIsRefusal(error)) throw error;
    // That the quote is spent, or the money gone, may be the first confirmation's work.
    if (lostRef.current) throw lostRef.current;
    // The modal is rejected with the real error for whoever opened it, while the action gets a
    // `ModalClosedError` in its place.
    if (convertErrorIsShortBalance(error)) {
      onReject(error);
      throw new ModalClosedError();
    }
    // A refusal over the quote's id calls for a new quote. After another refusal the same quote
    // stays, with its countdown running on, but gets a new key, so that the next press is a new
    // confirmation and not a repeat of the refused one.
    if (apiErrorHasField(error, 'quoteId')) void renew();
    else setQuote({ ...quote, key: randomId() });
    throw error;
  };
  const confirm = useAction(
    async () => {
      // Id and key are read from the same quote object, so they belong together even if a renewal
      // follows.
      const { id: quoteId, key } = quote;
      const confirmed = mutationExecute(convertConfirmMutation(), { ...params, key, quoteId });
      // Where the answer tells no figures, those of the quote hold.
      return recordFill<ConvertHistoryItem>(await confirmed.catch(failureHandle), {
        giveAmount: quote.give,
        giveTicker: from,
        receiveAmount: quote.receive,
        receiveTicker: to,
      });
    },
    {
      whereToLook: t('convert.confirm.whereToLook'),
      onDone: onResolve,
      // Leaving "offered" also stops the automatic renewal, which would otherwise replace the one
      // quote that may still be confirmed.
      onUnknown: () => setStage('unknown'),
    },
  );

  // A running confirmation holds the renewal back, so the quote isn't replaced under it. If it
  // fails with a known outcome after the time is up, this turns true and the renewal starts then.
  const hasLapsed = secondsLeft === 0 && stage === 'offered' && !confirm.isPending;
  // `renew` is a new function on each render. As an effect event it can be called in its latest
  // form without being a dependency, so the effect runs when `hasLapsed` changes and not at each
  // tick.
  const lapse = useEffectEvent(renew);
  useEffect(() => {
    if (hasLapsed) void lapse();
  }, [hasLapsed]);

  // `hasLapsed` covers the render between the countdown reaching zero and the effect setting the
  // stage, so the button doesn't offer a quote that has run out.
  const isWaiting = hasLapsed || stage === 'renewing';
  const buttonState = isWaiting ? 'renewing' : stage;
  return (
    <Modal isConfirmation onClose={onReject} question={quote.id} testID="ConvertConfirmModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('convert.confirm.title')}</Modal.Title>
        <View {...ANNOUNCED} style={{ gap: SPACE.s }}>
          <ConvertConfirmRow
            amount={formatAmount(quote.give, { currency: from })}
            label={t('convert.form.side.from')}
            testID="ConvertConfirm/give"
            ticker={from}
          />
          <ConvertConfirmRow
            amount={formatAmount(quote.receive, { currency: to })}
            label={t('convert.form.side.to')}
            testID="ConvertConfirm/receive"
            ticker={to}
          />
        </View>
        <ConvertTable data={quote} from={from} to={to}>
          {balance === BalanceType.Spot && (
            <ConvertTableRow
              testID="ConvertConfirm/balance"
              text={t('balanceSelect.spot.title')}
              title={t('convert.form.creditedTo')}
            />
          )}
        </ConvertTable>
        {stage === 'unknown' || stage === 'lapsed' ? (
          <AlertWarning role="alert" testID={`ConvertConfirm/${stage}`}>
            <AlertWarning.Text>{t(`convert.confirm.notice.${stage}`)}</AlertWarning.Text>
          </AlertWarning>
        ) : (
          <ConvertNoFeesBadge />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          // A screen reader would read every second aloud.
          accessibilityLabel={buttonState === 'offered' ? t('convert.confirm.convert') : undefined}
          disabled={!isKnown && stage === 'offered'}
          loading={confirm.isPending || isWaiting}
          onPress={stage === 'lapsed' ? renew : () => confirm.run()}
          testID="Confirm"
          text={t(`convert.confirm.button.${buttonState}`, { secondsLeft })}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
