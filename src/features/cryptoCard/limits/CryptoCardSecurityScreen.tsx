/*
 * Shows a switch for each payment channel of one card, with a notice on what to do if the card is
 * lost. Once the gate has supplied the account and card, the settings are queried and turned into
 * a map from channel name to number. Each row reads its position from that map and sends a patch
 * when it is toggled. The position isn't kept in local state, so it follows the queried data and
 * not the tap.
 */
import Banknote from 'lucide-react-native/icons/banknote';
import Globe from 'lucide-react-native/icons/globe';
import Nfc from 'lucide-react-native/icons/nfc';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { CryptoCardChannel } from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertPlain,
  AlertSimple,
  ButtonSimple,
  type IconDrawing,
  IconFramed,
  LoadAbsent,
  SPACE,
  Text,
  Toggle,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  type CryptoCardSecuritySetting,
  cryptoCardSecuritySettingPatchMutation,
  cryptoCardSecuritySettingsQuery,
} from '../core/api/cryptoCardControls';
import type { CryptoCardRef } from '../core/api/cryptoCardRequest';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPage } from '../dashboard/CryptoCardPage';
import { CryptoCardCaption, CryptoCardOfCardGate, type OfCard } from './cardGates';

/**
 * Typing this by channel makes the compiler demand an icon as soon as a channel is added to the
 * enum.
 */
const ICONS: Record<CryptoCardChannel, IconDrawing> = {
  cash: Banknote,
  contactless: Nfc,
  online: Globe,
};

/**
 * Turns the list into a lookup: an entry named `online` with value 0 becomes `{ online: 0 }`. If a
 * name occurs twice, the later entry wins.
 */
function transformSecuritySettings(settings: CryptoCardSecuritySetting[]) {
  return Object.fromEntries(settings.map(({ name, value }) => [name, value]));
}

export function CryptoCardSecurityScreen() {
  const { params } = useRoute<'CryptoCardSecurity'>();
  return (
    <CryptoCardOfCardGate cardId={params?.cardId} currency={params?.currency}>
      {(subject) => <Switches {...subject} />}
    </CryptoCardOfCardGate>
  );
}

function Switches({ accountId, card }: OfCard) {
  const navigation = useNavigation();
  // The same reference serves the query and the patches, so reading and writing address one card.
  const cardRef = { accountId, cardId: card.id };
  const query = useQuery(cryptoCardSecuritySettingsQuery(cardRef), {
    select: transformSecuritySettings,
  });
  // Rows come from the channel enum, not from the settings received, so each channel has a row
  // even if the list lacks it. Only 0 counts as off: a missing entry gives undefined and shows as
  // on, which errs towards showing the card as more open. While there is no data, the placeholder
  // takes the place of the rows and the lost-card notice alike.
  return (
    <CryptoCardPage title={t('cryptoCard.security.title')}>
      <CryptoCardCaption card={card} />
      {query.data ? (
        <>
          <CryptoCardSettingsGroup>
            {Object.values(CryptoCardChannel).map((name) => (
              <SwitchRow key={name} cardRef={cardRef} isOn={query.data[name] !== 0} name={name} />
            ))}
          </CryptoCardSettingsGroup>
          <Text variant="body-s">{t('cryptoCard.security.text')}</Text>
          <AlertSimple
            Alert={AlertPlain}
            testID="CardLost"
            text={t('cryptoCard.security.lost.text')}
            title={t('cryptoCard.security.lost.title')}
          >
            <ButtonSimple
              Button={AlertPlain.Button}
              onPress={() => navigation.navigate('Support')}
              testID="CardLostSupport"
              text={t('support.button')}
            />
          </AlertSimple>
        </>
      ) : (
        <LoadAbsent height={128} query={query} title={t('cryptoCard.security.failed')} />
      )}
    </CryptoCardPage>
  );
}

type SwitchProps = { cardRef: CryptoCardRef; isOn: boolean; name: CryptoCardChannel };

/** Moves only once the service has agreed: a card must never look safer than it is. */
function SwitchRow({ cardRef, isOn, name }: SwitchProps) {
  const title = t(`cryptoCard.security.channel.${name}.title`);
  // Sends 1 for on and 0 for off, matching the comparison with 0 that sets `isOn`. Each row has
  // its own action, so a pending change shows as loading on that row alone.
  const change = useAction(
    (isWanted: boolean) =>
      mutationExecute(cryptoCardSecuritySettingPatchMutation(), {
        ...cardRef,
        name,
        value: Number(isWanted),
      }),
    { whereToLook: t('cryptoCard.security.whereToLook') },
  );
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 }}>
      <IconFramed color="accentBlue" Icon={ICONS[name]} size={20} />
      <View style={{ flex: 1 }}>
        <Text color="textHead" font="InterMedium" variant="body-l">
          {title}
        </Text>
        <Text variant="body-s">{t(`cryptoCard.security.channel.${name}.text`)}</Text>
      </View>
      <Toggle
        accessibilityLabel={title}
        loading={change.isPending}
        onValueChange={change.run}
        size="l"
        testID={`Security/${name}`}
        value={isOn}
      />
    </View>
  );
}
