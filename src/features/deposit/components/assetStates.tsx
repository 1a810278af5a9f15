// What stands in place of a deposit or a withdrawal that can't be made.
import { SessionsUnavailable } from '#/features/account/security/components/SessionsUnavailable';
import {
  ButtonSecondary,
  ButtonSimple,
  IconCloseRed,
  type ModalProps,
  ResultWarning,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

export type FundsDirection = 'deposit' | 'withdrawal';

type AssetNoticeProps = { ticker: string; type: FundsDirection };

/** The word for a direction in features, restrictions and texts. */
export function operationOf(type: FundsDirection) {
  // A deposit keeps its word and the other direction turns from "withdrawal" into "withdraw". The
  // result is spliced into translation keys here, and fundsGates uses it to look up the feature
  // status, so both need entries under exactly these two words.
  return type === 'deposit' ? type : 'withdraw';
}

type AssetNoticeFrameProps = {
  type: FundsDirection;
  title: string;
  text: string;
  buttons?: 'restrictedAsset' | 'undefinedAsset';
};

/**
 * The title and text arrive translated and go straight to SessionsUnavailable. The buttons prop is
 * just the key prefix for the two button labels, so a new prefix needs both an action.selectAsset
 * and an action.back text.
 */
function AssetNoticeFrame({ buttons = 'restrictedAsset', type, ...texts }: AssetNoticeFrameProps) {
  const navigation = useNavigation();
  // One button pops to the list of this direction, so that another asset can be picked, while the
  // other goes back a single screen.
  const list = type === 'deposit' ? 'DepositSelect' : 'WithdrawalSelect';
  return (
    <SessionsUnavailable {...texts} Icon={<IconCloseRed size={64} />}>
      <ButtonSimple
        onPress={() => navigation.popTo(list)}
        style={{ flex: 1 }}
        testID="SelectAsset"
        text={t(`${buttons}.action.selectAsset`)}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.goBack()}
        style={{ flex: 1 }}
        testID="Back"
        text={t(`${buttons}.action.back`)}
      />
    </SessionsUnavailable>
  );
}

export function DemoDepositAndWithdrawal({ ticker, type }: AssetNoticeProps) {
  // The ticker DECL borrows its title from the restriction texts: its withdrawal reads
  // restrictedAsset.withdraw.title, where another ticker reads restrictedAsset.demo.title. The
  // description is the demo one in both cases.
  const subject = ticker === 'DECL' ? operationOf(type) : 'demo';
  return (
    <AssetNoticeFrame
      text={t('restrictedAsset.demo.description', { ticker })}
      title={t(`restrictedAsset.${subject}.title`, { ticker })}
      type={type}
    />
  );
}

export function RestrictedDepositAndWithdrawal({ ticker, type }: AssetNoticeProps) {
  return (
    <AssetNoticeFrame
      text={t(`restrictedAsset.${operationOf(type)}.description`)}
      title={t(`restrictedAsset.${operationOf(type)}.title`, { ticker })}
      type={type}
    />
  );
}

export function UndefinedDepositAndWithdrawal({ ticker, type }: AssetNoticeProps) {
  return (
    <AssetNoticeFrame
      buttons="undefinedAsset"
      text={t('undefinedAsset.description', { ticker })}
      title={t(`undefinedAsset.${operationOf(type)}.title`, { ticker })}
      type={type}
    />
  );
}

export function DepositMethodsUnavailable({ ticker }: { ticker: string }) {
  return (
    <ScreenStateResult
      Result={ResultWarning}
      testID={useRoute().name}
      text={t('deposit.state.unavailable.text')}
      title={t('deposit.state.unavailable.title', { ticker })}
    />
  );
}

/**
 * Tells in a modal what RestrictedDepositAndWithdrawal tells on a screen, from the same keys. The
 * ticker and type are taken out of the payload, and InfoModal gets a title and description in
 * their place.
 */
export function RestrictedDepositIAndWithdrawalModal({
  payload: { ticker, type },
  ...modal
}: ModalProps<AssetNoticeProps>) {
  const payload = {
    title: t(`restrictedAsset.${operationOf(type)}.title`, { ticker }),
    description: t(`restrictedAsset.${operationOf(type)}.description`),
  };
  return <InfoModal {...modal} payload={payload} />;
}
