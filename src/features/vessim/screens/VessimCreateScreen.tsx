/*
 * Offers the creation of a Vessim to a user who has none and sends one who has it to the
 * dashboard. The gate supplies the record, and that alone decides between the redirect and the
 * offer. Pressing the button runs one action: check availability, ask in a modal, show the waiting
 * message, then refresh the queries that show a Vessim. This screen sends no creation request
 * itself; it reacts to how the modal ends.
 */
import Award from 'lucide-react-native/icons/award';
import Coins from 'lucide-react-native/icons/coins';
import ExternalLink from 'lucide-react-native/icons/external-link';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { useAction } from '#/shared/action/useAction';
import {
  ButtonPlainLink,
  ButtonSimple,
  Icon,
  type IconDrawing,
  ModalClosedError,
  modalPresent,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
  useThemeType,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CreateVessimModal } from '../components/CreateVessimModal';
import { VessimAvatar } from '../components/VessimCard';
import { VessimGate, VessimRedirect } from '../components/VessimGate';
import { vessimAvailabilityRequire, vessimWaitModalPresent } from '../components/vessimActions';
import { vessimInvalidateDependQueries } from '../core/vessimApi';
import {
  VESSIM_CREATE_TERMS_PATH,
  vessimNetworkLink,
  vessimSmartContractLink,
} from '../core/vessimSites';

/**
 * The prop is renamed because the design system's Icon is used inside; under its own name it would
 * hide that component. The colour depends on the theme, so it is picked at render time.
 */
function VessimCell({ Icon: Drawing, text }: { Icon: IconDrawing; text: string }) {
  const styles = useStyles(sheet);
  const color = useThemeType() === 'dark' ? 'buttonPrimary' : 'accentIndigo';
  return (
    <View style={styles.cell}>
      <Icon color={color} Icon={Drawing} size={28} />
      <Text color="textHead" style={styles.centred} variant="body-s">
        {text}
      </Text>
    </View>
  );
}

/**
 * Opens the address in the browser through the platform helper. The address is built by the caller
 * during rendering.
 */
function SiteLink({ text, url }: { text: string; url: string }) {
  return (
    <ButtonSimple
      Button={ButtonPlainLink}
      IconRight={ExternalLink}
      onPress={() => browserOpen(url)}
      size="m"
      text={text}
    />
  );
}

function VessimOffer() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  // Remembers for as long as this component is mounted that a creation was requested. It keeps the
  // button disabled and switches its text to the pending one, even after the action itself has
  // ended.
  const [isRequested, setIsRequested] = useState(false);

  const create = useAction(async () => {
    // Runs before the modal opens, so the user isn't led through the form while changes are
    // unavailable.
    await vessimAvailabilityRequire();
    // The modal has more than one outcome: 'terms' means that the user wants to read the terms,
    // and any other result counts as a request made.
    if ((await modalPresent(CreateVessimModal, undefined)) === 'terms') {
      const page = { path: VESSIM_CREATE_TERMS_PATH, titleKey: 'vessim.terms.title' };
      navigation.navigate('WebView', page);
      // Leaves the action after the navigation, so the offer isn't marked as requested and can be
      // started again on return.
      throw new ModalClosedError();
    }
    // Set before the waiting message, so that the button is already disabled behind it and can't
    // start a second creation afterwards.
    setIsRequested(true);
    await vessimWaitModalPresent({
      title: t('vessim.create.modal.wait.title'),
      description: t('vessim.create.modal.wait.description'),
      testID: 'VessimCreateModal',
    });
    // Runs once the waiting message is done. The refresh isn't awaited, so the action needn't stay
    // pending until the queries have answered.
    void vessimInvalidateDependQueries();
  });

  // While the action runs the button shows loading; once a request was made it stays disabled. The
  // two flags overlap during the waiting message.
  return (
    <Screen testID="VessimCreate">
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.hero}>
          <VessimAvatar size={64} />
          <Text.Heading style={styles.centred}>{t('vessim.create.title')}</Text.Heading>
          <Text style={styles.centred}>{t('vessim.create.text')}</Text>
        </View>
        <View style={styles.cells}>
          <VessimCell Icon={Wallet} text={t('vessim.create.cell.wallets')} />
          <VessimCell Icon={Coins} text={t('vessim.create.cell.rewards')} />
          <VessimCell Icon={Award} text={t('vessim.create.cell.tokens')} />
        </View>
        <View style={styles.links}>
          <SiteLink text={t('vessim.create.link.network')} url={vessimNetworkLink()} />
          <SiteLink text={t('vessim.create.link.contract')} url={vessimSmartContractLink()} />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={isRequested}
          loading={create.isPending}
          onPress={() => create.run()}
          testID="VessimCreateStart"
          text={t(isRequested ? 'vessim.create.pending' : 'vessim.create.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

export function VessimCreateScreen() {
  // Because the child is a function of the record, the offer gives way to the redirect as soon as
  // the gate passes on a Vessim, without any navigation call in the offer.
  return (
    <VessimGate>
      {(vessim) => (vessim ? <VessimRedirect to="VessimDashboard" /> : <VessimOffer />)}
    </VessimGate>
  );
}

/**
 * A function of the theme, since the cells need a background colour from it; components therefore
 * read it through useStyles. The equal flex gives the three cells the same width in their row.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  content: { gap: SPACE.xl },
  hero: { alignItems: 'center', gap: SPACE.m, paddingTop: SPACE.xl },
  centred: { textAlign: 'center' },
  cells: { flexDirection: 'row', gap: SPACE.s },
  cell: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    flex: 1,
    gap: SPACE.s,
    paddingHorizontal: SPACE.s,
    paddingVertical: SPACE.l,
  },
  links: { alignItems: 'center', gap: SPACE.s },
}));
