// biome-ignore-all lint/correctness/noReactNativeRawText: the parts of a modal are texts
// biome-ignore-all lint/suspicious/noArrayIndexKey: the lists never change
import Bell from 'lucide-react-native/icons/bell';
import { useRef, useState } from 'react';
import { TextInput, View } from 'react-native';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  INSETS_ZERO,
  Modal,
  ModalConfirm,
  type ModalProps,
  ModalProvider,
  ModalScreen,
  modalPresent,
  PopoverPlacement,
  popoverPresent,
  Screen,
  ScreenContext,
  StyleScopeProvider,
  Styles,
  Text,
  ToastProvider,
  toastErrorShow,
  toastInfoShow,
  toastSuccessShow,
  toastWarningShow,
  useStyles,
} from '#/shared/designSystem';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { liveMake } from '#/shared/other/core/live';
import { sleep } from '#/shared/other/core/sleep';

/**
 * Confirming returns a promise that takes a second before it resolves the modal, which leaves time
 * to see the modal at work. Closing it rejects instead, so the log tells the two apart.
 */
function DeleteModal({ onResolve, onReject }: ModalProps) {
  return (
    <ModalConfirm
      confirmText="Delete"
      horizontal
      onClose={onReject}
      onConfirm={() => sleep(1000).then(() => onResolve())}
      testID="DeleteModal"
    >
      <Modal.Title>Delete this alert?</Modal.Title>
      <Modal.Text>You can’t get it back.</Modal.Text>
    </ModalConfirm>
  );
}

/**
 * Resolves with the string that `ModalSelect` hands to `onSelect`, so the log shows which option
 * was taken. "dark" stays the marked value because nothing here stores the choice.
 */
function ColorModal({ onResolve, onReject }: ModalProps<undefined, string>) {
  return (
    <ModalSelect
      onClose={onReject}
      onSelect={onResolve}
      options={[
        { key: 'system', label: 'Same as the phone' },
        { key: 'dark', label: 'Dark' },
        { key: 'light', label: 'Light' },
      ]}
      testID="ColorModal"
      title="Colour scheme"
      value="dark"
    >
      <Modal.Text>Choose how the app looks on this phone.</Modal.Text>
    </ModalSelect>
  );
}

/**
 * Thirty paragraphs make the content taller than a phone, so it has to scroll while the buttons
 * stay below it. "Accept" doesn't settle this modal: it presents a second one while the first is
 * still open, to show how they stack. Closing counts as resolving here, so the log gets a plus and
 * no minus.
 */
function TallModal({ onResolve }: ModalProps) {
  return (
    <Modal onClose={onResolve} testID="TallModal">
      <Modal.Content>
        <Modal.Title>Terms</Modal.Title>
        {Array.from({ length: 30 }, (_, line) => (
          <Modal.Text
            key={`line ${line + 1}`}
          >{`Paragraph ${line + 1} of the long text`}</Modal.Text>
        ))}
      </Modal.Content>
      <Modal.ButtonContainer horizontal>
        <Modal.ButtonClose style={{ flex: 1 }} />
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => modalPresent(InfoModal, { title: 'Second', description: 'On top.' })}
          style={{ flex: 1 }}
          testID="Second"
          text="Accept"
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Built once at module level, so the list gets the same array on every render. The texts run from
 * "Currency 1" to "Currency 300".
 */
const COINS = Array.from({ length: 300 }, (_, index) => `Currency ${index + 1}`);

/**
 * Tapping a row resolves with its text, so the seventh row adds " +Currency 7" to the log. Closing
 * rejects.
 */
function ListModal({ onResolve, onReject }: ModalProps<undefined, string>) {
  return (
    <ModalScreen onClose={onReject} testID="ListModal">
      <ModalScreen.ContentView>
        <ModalScreen.Title>Currencies</ModalScreen.Title>
        <ModalScreen.List
          data={COINS}
          renderItem={({ item }) => (
            <Text onPress={() => onResolve(item)} style={{ paddingVertical: 14 }}>
              {item}
            </Text>
          )}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

/**
 * Twelve inputs give the form enough height to scroll, and to meet the keyboard. They're
 * uncontrolled: what's typed stays in the inputs, and "Save" resolves without a value.
 */
function FormModal({ onResolve, onReject }: ModalProps) {
  const { input } = useStyles(sheet);
  return (
    <ModalScreen onClose={onReject} testID="FormModal">
      <ModalScreen.Content contentContainerStyle={{ gap: 16 }}>
        <ModalScreen.Title>Address</ModalScreen.Title>
        {Array.from({ length: 12 }, (_, line) => (
          <TextInput key={`line ${line + 1}`} placeholder={`Line ${line + 1}`} style={input} />
        ))}
      </ModalScreen.Content>
      <ModalScreen.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          testID="Save"
          text="Save"
        />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}

/** A picture of one colour, as the image service would draw it. */
function pictureFetch(orientation: string) {
  // Needs the browser's `document`, so the share modal can draw its picture only where the app
  // runs on the web.
  const canvas = document.createElement('canvas');
  canvas.width = 900;
  // "vertical" gives 900 by 1600; any other orientation gives a square of 900 by 900.
  canvas.height = orientation === 'vertical' ? 1600 : 900;
  const context = canvas.getContext('2d');
  // `getContext` may return null. The canvas is then left blank, but a picture is still delivered.
  if (context) {
    context.fillStyle = '#35357f';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.fillStyle = '#ddf218';
    context.font = '600 140px Inter-SemiBold';
    // The 260 is the baseline of the text, so the letters stand above it and a y near 0 would cut
    // them off.
    context.fillText('+12.48%', 80, 260);
  }
  // `toBlob` reports through a callback, so it's wrapped in a promise. The result copies the one
  // part of a fetch response that's needed here, a `blob` method. The blob is null when the
  // browser can't make the image, hence the type.
  return new Promise<{ blob: () => Promise<Blob | null> }>((resolve) =>
    canvas.toBlob((blob) => resolve({ blob: async () => blob })),
  );
}

/**
 * The hook holds the orientation and gets the picture through `pictureFetch`. The preview and the
 * buttons take the same `source`, so what's shared is what's shown. Both closing and sharing
 * resolve.
 */
function SharePictureModal({ onResolve }: ModalProps) {
  const { orientation, setOrientation, source } = useModalShare(pictureFetch);
  return (
    <ModalShare onClose={onResolve}>
      <Modal.Content>
        <Modal.Title>Share your position</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        <ModalShare.Image orientation={orientation} source={source} />
      </Modal.Content>
      <ModalShare.Buttons onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}

/**
 * The bubble's background is `accentBlackInvert`, the same colour that the popover action passes
 * for the arrow. Change both together, or the arrow stands out from the bubble.
 */
function Tip({ text }: { text: string; onClose: () => void }) {
  const { tip } = useStyles(sheet);
  return (
    <View style={tip}>
      <Text color="textHeadInvert" variant="body-s">
        {text}
      </Text>
    </View>
  );
}

/**
 * Starts from the zero insets so that the object is complete, then puts 16 on each side to make
 * the effect of insets visible.
 */
const INSETS = { ...INSETS_ZERO, top: 16, right: 16, bottom: 16, left: 16 };

const DESCRIPTION = 'You get a message when the price reaches the value that you set.';

export default function Sheet() {
  // State without a setter, used to keep one object for the life of the sheet. Built during
  // render, it would be a new context value, with a new live offset, each time the log changes.
  const [context] = useState({ isHeaderOverlay: false, keyboardOffset: liveMake(0) });
  const [log, setLog] = useState('');
  // Attached only to the wrapper of the "popover" button, which the popover then points at. The
  // wrapper has `collapsable={false}` because Android may otherwise drop a plain layout view,
  // leaving nothing to measure.
  const anchor = useRef<View>(null);
  // Writes down how a modal ended: a plus and the value when it resolves, a minus and the error's
  // name when it rejects. Resolving without a value and then picking "light" gives " + +light".
  // The updater form matters because stacked modals can settle after later renders, and a captured
  // `log` would lose entries. Both outcomes are handled, so the buttons can ignore the promise.
  const note = (promise: Promise<unknown>) =>
    promise.then(
      (value) => setLog((text) => `${text} +${value ?? ''}`),
      (error: Error) => setLog((text) => `${text} -${error.name}`),
    );
  // Each key serves as button text, test id and React key, and the order here is the order on the
  // page. Renaming one changes the id that a test would look for.
  const actions: Record<string, () => unknown> = {
    info: () =>
      note(
        modalPresent(InfoModal, { title: 'Price alerts', description: DESCRIPTION, Icon: Bell }),
      ),
    // Sets the colours, the alignment and both button texts by hand, where the action above relies
    // on the defaults of `InfoModal`.
    custom: () =>
      note(
        modalPresent(CustomInfoModal, {
          title: 'Delete all alerts?',
          description: 'You can’t get them back.',
          descriptionStyle: { textAlign: 'center' },
          Icon: Bell,
          iconColor: 'accentWhite',
          iconBackgroundColor: 'accentOrange',
          resolveButtonText: 'Delete',
          rejectButtonText: 'Keep',
          showRejectButton: true,
        }),
      ),
    confirm: () => note(modalPresent(DeleteModal)),
    select: () => note(modalPresent(ColorModal)),
    tall: () => note(modalPresent(TallModal)),
    list: () => note(modalPresent(ListModal)),
    form: () => note(modalPresent(FormModal)),
    share: () => note(modalPresent(SharePictureModal)),
    // Doesn't go through `note`, so opening or closing the popover leaves the log alone.
    popover: () =>
      popoverPresent(
        Tip,
        { text: 'The best rate of the last day' },
        {
          from: anchor,
          arrowColor: 'accentBlackInvert',
          isBackdropFaded: false,
          placement: PopoverPlacement.Top,
        },
      ),
    // The toasts aren't logged either. Only the error has a title, so both layouts can be seen.
    toastError: () => toastErrorShow('Your balance is too low.', { title: 'Order not placed' }),
    toastInfo: () => toastInfoShow('Alert deleted'),
    toastSuccess: () => toastSuccessShow('Address copied'),
    toastWarning: () => toastWarningShow('Network fees are high right now.'),
  };
  // `ToastProvider` stands beside `ModalProvider` and not inside it, so toasts don't depend on the
  // tree that holds the modals. The insets and the screen context are supplied by hand because no
  // navigator is here to do it.
  return (
    <>
      <ModalProvider>
        <QueryProvider>
          <StyleScopeProvider insets={INSETS}>
            <ScreenContext value={context}>
              <Screen testID="Gallery">
                <Screen.Content contentContainerStyle={{ gap: 8 }} withRefresh>
                  <Screen.TopSection>
                    <Text variant="h2">Overlays</Text>
                    <Text testID="log">{log}</Text>
                  </Screen.TopSection>
                  {Object.entries(actions).map(([name, action]) => (
                    <View
                      key={name}
                      ref={name === 'popover' ? anchor : undefined}
                      collapsable={false}
                    >
                      <ButtonSimple
                        Button={ButtonSecondary}
                        onPress={() => void action()}
                        size="s"
                        testID={name}
                        text={name}
                      />
                    </View>
                  ))}
                </Screen.Content>
                <Screen.ButtonContainer>
                  <ButtonSimple
                    Button={ButtonPrimary}
                    onPress={() => {}}
                    testID="main"
                    text="Continue"
                  />
                </Screen.ButtonContainer>
              </Screen>
            </ScreenContext>
          </StyleScopeProvider>
        </QueryProvider>
      </ModalProvider>
      <ToastProvider />
    </>
  );
}

/**
 * Declared last but used by components above. That works because they read it when they render,
 * after the whole module has run; reading it at module level further up would throw.
 */
const sheet = Styles.create(({ theme }) => ({
  input: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 12,
    color: theme.color.textHead,
    fontSize: 16,
    padding: 14,
  },
  tip: {
    backgroundColor: theme.color.accentBlackInvert,
    borderRadius: 12,
    maxWidth: 240,
    padding: 12,
  },
}));
