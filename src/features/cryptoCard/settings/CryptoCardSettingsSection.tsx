/*
 * Lists the settings cells of one card: show the PIN, change the PIN, pick a design. Both PIN
 * actions first have the phone confirm its holder, and a refusal ends the action by throwing.
 * Changing the PIN also needs the provider's fees, since a fee that isn't zero must be accepted
 * before the PIN screen opens.
 */
import Eye from 'lucide-react-native/icons/eye';
import KeyRound from 'lucide-react-native/icons/key-round';
import Palette from 'lucide-react-native/icons/palette';
import type { ViewProps } from 'react-native';
import {
  BiometryResponse,
  biometryPrompt,
} from '#/features/security/utils/localAuth/biometryPrompt';
import { actionStep } from '#/shared/action/actionStep';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ModalClosedError, modalPresent, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { cryptoCardFeesQuery } from '../core/api/cryptoCardService';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardProviderSupportsSkins } from '../core/cryptoCardProviders';
import { cryptoCardIsDisposable, cryptoCardMayPay } from '../core/cryptoCardRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import {
  CryptoCardDashboardSettingsCell as Cell,
  CryptoCardSettingsGroup,
} from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPinChangeFeeModal, CryptoCardPinModal } from './pinModals';

/** The phone has told its user itself when it doesn't recognise them. */
async function holderConfirm(): Promise<void> {
  // A prompt that fails counts as an answer other than Pass, so it stops the action just as a
  // refusal does.
  const answer = await biometryPrompt({ passIfUnavailable: true }).catch(() => undefined);
  if (answer !== BiometryResponse.Pass) throw new ModalClosedError();
}

type SectionProps = Pick<ViewProps, 'style'> & { card: CryptoCardRecord };

/** A card's PIN and design; nothing for a card that has neither. */
export function CryptoCardSettingsSection({ card, style }: SectionProps) {
  const navigation = useNavigation();
  const { currency, provider } = useCryptoCardAccount();
  const fees = useQuery(cryptoCardFeesQuery({ provider }));
  const cardId = card.id;

  const pinShow = useAction(async () => {
    await holderConfirm();
    await modalPresent(CryptoCardPinModal, cardId);
  });
  const pinChange = useAction(
    async () => {
      // Fees already loaded are used at once; otherwise one more fetch is awaited, and if that
      // brings no data the action ends with a toast.
      const prices = fees.data ?? (await actionStep(fees.refetch())).data;
      if (!prices) {
        toastErrorShow(t('cryptoCard.settings.feeFailed'));
        throw new ModalClosedError();
      }
      // Asked after the fees are known, so nobody confirms their identity for a change that can't
      // go on.
      await holderConfirm();
      // An amount of 0 skips the fee modal and leads straight to the PIN screen, while 2 opens the
      // modal first.
      const amount = prices.changePinInquiry;
      // What isn't told may cost something.
      if (!new Decimal(amount).isZero()) {
        await modalPresent(CryptoCardPinChangeFeeModal, { amount, currency });
      }
    },
    { leadsTo: 'CryptoCardPin', onDone: () => navigation.navigate('CryptoCardPin', { cardId }) },
  );

  const hasPin = cryptoCardMayPay(card);
  const hasDesigns = cryptoCardProviderSupportsSkins(provider);
  // Being disposable outweighs the rest: such a card gets no section even if it may pay and its
  // provider has designs.
  if (cryptoCardIsDisposable(card) || !(hasPin || hasDesigns)) return null;
  const words = (name: string) => ({
    testID: `CardSettings/${name}`,
    text: t(`cryptoCard.settings.${name}.text`),
    title: t(`cryptoCard.settings.${name}.title`),
  });
  return (
    <CryptoCardSettingsGroup style={style}>
      {hasPin && <Cell {...words('pinShow')} Icon={Eye} onPress={() => pinShow.run()} />}
      {hasPin && <Cell {...words('pinChange')} Icon={KeyRound} onPress={() => pinChange.run()} />}
      {hasDesigns && (
        <Cell
          {...words('design')}
          Icon={Palette}
          onPress={() => navigation.navigate('CryptoCardSkin', { cardId })}
        />
      )}
    </CryptoCardSettingsGroup>
  );
}
