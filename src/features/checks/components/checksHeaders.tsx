// The buttons in the headers of the checks' screens, and the explanations behind them.
import BookOpen from 'lucide-react-native/icons/book-open';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AffiliateProgramInfoRow } from '#/features/affiliate/components/AffiliateProgramInfoRow';
import { SupportButton } from '#/features/support/components/SupportButton';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  Modal,
  type ModalProps,
  modalPresent,
  SPACE,
  Styles,
  ThemeProvider,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { NAVIGATION_LIQUID_GLASS } from '#/shared/navigation/core/navigationHeaderGlass';
import type { StackScreenOptions } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';

/** For a header that lies on something dark, whatever the theme. */
export const NAVIGATION_LIGHT_BACK_BUTTON: StackScreenOptions = NAVIGATION_LIQUID_GLASS
  ? {}
  : {
      // The dark theme is set around the button alone, so it gets colours fit for a dark
      // background while the rest of the screen keeps its theme. With liquid glass the options are
      // empty and the standard back button stays.
      headerLeft: () => (
        <ThemeProvider value="dark">
          <NavigationBackButton />
        </ThemeProvider>
      ),
    };

/**
 * Fixes the plain look in one place, for both groups of header buttons below.
 */
function ChecksSupportButton() {
  return <SupportButton Button={ButtonPlainPrimary} />;
}

/**
 * The id goes out together with the type `Check`, which tells support what kind of transaction it
 * belongs to.
 */
export function ChecksTransactionSupportButton({ checkId }: { checkId: string }) {
  return (
    <SupportTransactionHeaderButton
      transaction={{ id: checkId, type: SupportTransactionType.Check }}
    />
  );
}

/**
 * Takes the modal as a component and presents it on press, so one button serves screens with
 * different explanations. The payload is undefined, so `modal` has to be one that needs none.
 */
export function ChecksInfoButton({ modal }: { modal: (props: ModalProps) => ReactNode }) {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => modalPresent(modal, undefined)}
      testID="Info"
    />
  );
}

function ChecksInfoModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const introOpen = () => {
    // The modal is settled before the navigation, so that it doesn't stay open over the intro.
    onResolve();
    navigation.navigate('ChecksIntro');
  };
  return (
    <Modal onClose={onReject} testID="ChecksInfoModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('checks.info.modal.title')}</Modal.Title>
        <AffiliateProgramInfoRow
          Icon={BookOpen}
          onPress={introOpen}
          testID="Overview"
          title={t('checks.info.modal.overview')}
        />
      </Modal.Content>
    </Modal>
  );
}

function Explanation({
  onClose,
  texts,
  title,
}: {
  onClose: () => void;
  /**
   * Each text is also its own React key, so the texts of one explanation must differ from each
   * other.
   */
  texts: string[];
  title: string;
}) {
  // `Modal.ButtonClose` gets no handler here; `onClose` is given once, to the modal around it.
  return (
    <ModalShare onClose={onClose}>
      <Modal.Content contentContainerStyle={{ paddingBottom: SPACE.s }}>
        <Modal.Title>{title}</Modal.Title>
        <View style={{ gap: SPACE.l }}>
          {texts.map((text) => (
            <Modal.Text key={text}>{text}</Modal.Text>
          ))}
        </View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </ModalShare>
  );
}

function ChecksDetailsInfoModal({ onReject }: ModalProps) {
  // Translated during the render rather than in a constant of the module, which would keep the
  // language that was set when the module loaded.
  const texts = [t('checks.detailsInfoModal.text1'), t('checks.detailsInfoModal.text2')];
  return (
    <Explanation onClose={onReject} texts={texts} title={t('checks.detailsInfoModal.title')} />
  );
}

/**
 * There is nothing to choose here, so the modal is never resolved and closing it rejects. Whoever
 * presents it has to expect that as the normal end.
 */
export function ChecksSendByEmailInfoModal({ onReject }: ModalProps) {
  const texts = [t('checks.sendByEmailInfoModal.text1'), t('checks.sendByEmailInfoModal.text2')];
  return (
    <Explanation onClose={onReject} texts={texts} title={t('checks.sendByEmailInfoModal.title')} />
  );
}

export function ChecksDashboardHeaderButtons() {
  // Both buttons appear whatever the login, as neither needs the id of a check.
  return (
    <View style={styles.buttons}>
      <ChecksInfoButton modal={ChecksInfoModal} />
      <ChecksSupportButton />
    </View>
  );
}

export function ChecksDetailsHeaderButtons({ checkId }: { checkId: string }) {
  // Decides which of two support buttons is drawn, so there is exactly one. A signed-in user gets
  // the one that carries the check's id, before the info button; a signed-out one gets the general
  // button, after it.
  const isLoggedIn = useIsLoggedIn();
  return (
    <View style={styles.buttons}>
      {isLoggedIn && <ChecksTransactionSupportButton checkId={checkId} />}
      <ChecksInfoButton modal={ChecksDetailsInfoModal} />
      {!isLoggedIn && <ChecksSupportButton />}
    </View>
  );
}

const styles = Styles.create({
  buttons: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
});
