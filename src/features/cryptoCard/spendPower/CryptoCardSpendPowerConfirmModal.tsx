/*
 * Confirms and runs the conversion of one or more assets into a single one for the card. The
 * button starts the conversion object's run; success is captured, announced and resolves the
 * modal, while a failure is stored together with the funds then on the trade balance. That stored
 * stop drives the notice, the button's wording and whether the button is offered again. Balances
 * are invalidated along the way, because even a failed run may have moved money.
 */
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  AlertSimple,
  ButtonSimple,
  Icon,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardAsset,
  cryptoCardPotentialBalanceQuery,
} from '../core/api/cryptoCardCurrencies';
import { cryptoCardCaptureSpendPowerConfirmClick } from '../core/cryptoCardCapture';
import { cryptoCardMoneyFormat } from '../core/cryptoCardTransactionRules';
import {
  createSpendPowerAnalyticsEventParams,
  spendPowerConversionMake,
  TradeBalanceWaitError,
} from './spendPowerConversion';

/** The amount of `toAsset` is an estimate. */
type Payload = { accountId: string; fromAssets: CryptoCardAsset[]; toAsset: CryptoCardAsset };

/**
 * A snapshot taken at the moment of failure: the error, and the assets that the conversion reports
 * on the trade balance.
 */
type Stop = { error: unknown; onTradeBalance: Partial<CryptoCardAsset>[] };

/**
 * An empty list gives an empty string, which the stop notice reads as no funds to mention.
 */
function assetsText(assets: Partial<CryptoCardAsset>[]): string {
  return assets.map(({ amount, asset }) => formatMoney(amount, asset)).join(', ');
}

/** Resolves once the result is on the main balance. */
export function CryptoCardSpendPowerConfirmModal({
  onReject,
  onResolve,
  payload: { accountId, fromAssets, toAsset },
}: ModalProps<Payload>) {
  // Keeps the cache that the wait reads alive and current.
  useQueryRealtime(balanceSpotQuery());
  // Made once for the life of the modal, so a retry runs the same object, the one that is also
  // asked what lies on the trade balance. A fresh one on each render would lose that link.
  const [conversion] = useState(() =>
    spendPowerConversionMake({ accountId, fromAssets, toAsset: toAsset.asset }),
  );
  // Undefined until a run fails. A retry doesn't clear it, so the notice stays in view while the
  // retry is running.
  const [stop, setStop] = useState<Stop>();
  const eventParams = createSpendPowerAnalyticsEventParams(fromAssets, toAsset.asset);

  // Always throws, hence the return type: the result of the run keeps its type after the catch in
  // convert.
  const fail = (error: unknown): never => {
    setStop({ error, onTradeBalance: conversion.onTradeBalance() });
    cryptoCardCaptureSpendPowerConfirmClick({ ...eventParams, error: captureErrorMake(error) });
    // The notice has its own sentence for this error, so it is marked as already shown. The main
    // balance is asked for again, since the awaited funds may have come in meanwhile.
    if (error instanceof TradeBalanceWaitError) {
      actionErrorMarkShown(error);
      void queryInvalidate(balanceSpotQuery());
    }
    // Stops convert before its success event and toast, and lets the action see the failure.
    throw error;
  };
  // The potential balance is refreshed after success and failure alike, because the assets behind
  // it may have changed in both cases.
  const convert = async () => {
    const { amount, asset } = await conversion
      .run()
      .catch(fail)
      .finally(() => void queryInvalidate(cryptoCardPotentialBalanceQuery({ accountId })));
    cryptoCardCaptureSpendPowerConfirmClick({ ...eventParams, error: null });
    toastSuccessShow(
      t('cryptoCard.spendPower.done', {
        amount: balanceHide(cryptoCardMoneyFormat(amount, asset)),
      }),
    );
  };
  const { isPending, run } = useAction(convert, {
    onDone: () => onResolve(),
    whereToLook: t('cryptoCard.spendPower.whereToLook'),
  });

  // After an error with an unknown outcome the confirm button goes away, leaving just the close
  // button: the conversion may have gone through, and a second run could repeat it. After any
  // other error the button stays and offers a retry.
  return (
    <Modal isConfirmation onClose={onReject} testID="CryptoCardSpendPowerConfirmModal">
      <Modal.Content>
        <Modal.Title>
          {t('cryptoCard.spendPower.convertModal.title', { currency: toAsset.asset })}
        </Modal.Title>
        <CryptoCardSpendPowerConvertSection fromAssets={fromAssets} toAsset={toAsset} />
        <View style={{ marginTop: SPACE.m }}>
          <StopNotice stop={stop} />
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        {!(stop && apiOutcomeIsUnknown(stop.error)) && (
          <ButtonSimple
            loading={isPending}
            onPress={run}
            testID="Confirm"
            text={t(`cryptoCard.spendPower.convertModal.${stop ? 'retry' : 'confirm'}`)}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Says where the money is after a failure that has moved some. */
function StopNotice({ stop }: { stop: Stop | undefined }) {
  const isUnknown = stop !== undefined && apiOutcomeIsUnknown(stop.error);
  const funds = assetsText(stop?.onTradeBalance ?? []);
  // Covers the time before the first run and a failure that left nothing on the trade balance and
  // whose outcome is known. Both show the ordinary note.
  if (!funds && !isUnknown) {
    return <Text variant="body-s">{t('cryptoCard.spendPower.convertModal.note')}</Text>;
  }
  // Parts that don't apply are false or empty and get filtered out before joining. A wait that
  // timed out with funds on the trade balance gives the timeout sentence followed by the one
  // naming the funds; an unknown outcome without funds gives one sentence.
  const sentences = [
    stop?.error instanceof TradeBalanceWaitError && t('cryptoCard.spendPower.stopped.timeout'),
    isUnknown && t('cryptoCard.spendPower.stopped.unknown'),
    funds &&
      t(`cryptoCard.spendPower.stopped.${isUnknown ? 'unknownOnTrade' : 'onTrade'}`, { funds }),
  ];
  return (
    <AlertSimple
      testID="SpendPowerStopped"
      text={sentences.filter(Boolean).join(' ')}
      title={t('cryptoCard.spendPower.stopped.title')}
    />
  );
}

/**
 * A single asset shows its icon and its amount as the value. With two or more, the value becomes a
 * general phrase, the icon is dropped and the amounts move to the detail line.
 */
function CryptoCardSpendPowerConvertSection({ fromAssets, toAsset }: Omit<Payload, 'accountId'>) {
  const { direction, section } = useStyles(sheet);
  const given = assetsText(fromAssets);
  const isMultipleAssets = fromAssets.length > 1;
  return (
    <View style={section}>
      <ConvertNode
        detail={isMultipleAssets ? given : undefined}
        ticker={isMultipleAssets ? undefined : fromAssets[0]?.asset}
        title={t('cryptoCard.spendPower.convertModal.give')}
        value={isMultipleAssets ? t('cryptoCard.spendPower.convertModal.multipleAssets') : given}
      />
      <ConvertNode
        ticker={toAsset.asset}
        title={t('cryptoCard.spendPower.convertModal.receive')}
        value={formatAbout(cryptoCardMoneyFormat(toAsset.amount, toAsset.asset))}
      >
        <View style={direction}>
          <Icon color="iconSecondary" Icon={ArrowDown} size={16} />
        </View>
      </ConvertNode>
    </View>
  );
}

type NodeProps = {
  children?: ReactNode;
  detail?: string;
  ticker: string | undefined;
  title: string;
  value: string;
};

/**
 * Children come last and lie outside the row's flow when they are positioned absolutely, as the
 * arrow between the two nodes is.
 */
function ConvertNode({ children, detail, ticker, title, value }: NodeProps) {
  const { node, words } = useStyles(sheet);
  return (
    <View style={node}>
      {ticker && <TickerIcon size={32} ticker={ticker} />}
      <View style={words}>
        <Text variant="body-s">{title}</Text>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {value}
        </Text>
        {detail && <Text variant="body-s">{detail}</Text>}
      </View>
      {children}
    </View>
  );
}

/**
 * The arrow's circle is 28 wide, so a left edge at 50% with a margin of -14 centres it. With its
 * top at -16 its middle lies at -16 + 14 = -2, just above the lower node's edge, so it straddles
 * the gap between the nodes.
 */
const sheet = Styles.create(({ theme }) => ({
  section: { gap: SPACE.xs },
  node: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.l,
  },
  words: { flex: 1 },
  direction: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: 14,
    height: 28,
    justifyContent: 'center',
    left: '50%',
    marginLeft: -14,
    position: 'absolute',
    top: -16,
    width: 28,
  },
}));
