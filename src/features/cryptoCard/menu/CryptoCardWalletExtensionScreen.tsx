/*
 * Explains in three numbered steps how to add a card to the phone's wallet by hand. The card comes
 * from the route's id or the last one shown, and has to pass the provider's and its own
 * provisioning checks. If not, the page shows either a waiting block or a notice that this is
 * unavailable. The button at the end leads back to the dashboard with the same card.
 */
import { View } from 'react-native';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { AlertSimple, ButtonSimple, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CryptoCardFace } from '../components/CryptoCardFace';
import { cryptoCardProviderSupportsProvisioning } from '../core/cryptoCardProviders';
import { cryptoCardCanProvision } from '../core/cryptoCardProvisioning';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { useShownCard } from './useShownCard';

/**
 * The order gives the numbers on the page, and each name is also a React key and a translation
 * branch. A new step needs `title` and `text` under `cryptoCard.walletExtension`.
 */
const STEPS = ['copy', 'enter', 'confirm'];

/** A browser can't hand a card to the phone's wallet, so this tells how to do it by hand. */
export function CryptoCardWalletExtensionScreen() {
  const { params } = useRoute<'CryptoCardWalletExtension'>();
  return (
    <CryptoCardGate currency={params?.currency}>
      {(account) => <WalletSteps account={account} cardId={params?.cardId} />}
    </CryptoCardGate>
  );
}

function WalletSteps({ account, cardId }: { account: CryptoCardOpenedAccount; cardId?: string }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { card, query } = useShownCard(cardId);
  const title = t('cryptoCard.walletExtension.title');

  // The menu cell applies the same two checks, but they are repeated because the id may be absent
  // here, in which case a different card could be picked. A missing card covers two cases, not
  // loaded and not found.
  if (
    !card ||
    !cryptoCardProviderSupportsProvisioning(account.provider) ||
    !cryptoCardCanProvision(card, null)
  ) {
    // The data tells those cases apart: once it is there, the card is absent or unsuitable and the
    // notice shows; without it the page is still waiting or has failed.
    return (
      <CryptoCardPage title={title}>
        {query.data ? (
          <AlertSimple text={t('cryptoCard.walletExtension.unavailable')} />
        ) : (
          <CryptoCardPageWaiting failed={t('cryptoCard.dashboard.cardsFailed')} queries={[query]} />
        )}
      </CryptoCardPage>
    );
  }
  // The button uses the id of the card that was found, not the `cardId` prop, which is undefined
  // when the last shown card was taken.
  return (
    <CryptoCardPage
      buttons={
        <ButtonSimple
          onPress={() => cryptoCardPopToDashboard(navigation, { cardId: card.id })}
          testID="GoToCard"
          text={t('cryptoCard.walletExtension.button')}
        />
      }
      text={t('cryptoCard.walletExtension.text')}
      title={title}
    >
      <CryptoCardFace card={card} style={styles.face} width={260} />
      {STEPS.map((name, index) => (
        <View key={name} style={styles.step}>
          <Text color="link" font="InterSemiBold" style={styles.number}>
            {index + 1}
          </Text>
          <View style={styles.words}>
            <Text variant="h5">{t(`cryptoCard.walletExtension.${name}.title`)}</Text>
            <Text>{t(`cryptoCard.walletExtension.${name}.text`)}</Text>
          </View>
        </View>
      ))}
    </CryptoCardPage>
  );
}

/**
 * A width and line height of 28 with a radius of 14, half of that, make a circle with the digit
 * centred in it. Changing one of the three means changing the others.
 */
const sheet = Styles.create(({ theme }) => ({
  face: { alignSelf: 'center', marginVertical: SPACE.l },
  step: { alignItems: 'flex-start', flexDirection: 'row', gap: SPACE.m },
  number: {
    backgroundColor: theme.color.bgBlue,
    borderRadius: 14,
    lineHeight: 28,
    textAlign: 'center',
    width: 28,
  },
  words: { flex: 1, paddingTop: SPACE.xs },
}));
