/*
 * Provides the rows and sections through which a user reaches support by email, phone or WhatsApp.
 * Rows come in two kinds: a plain one that is pressed as a whole, and a contact with a link to use
 * and a separate button to copy. The email cell and the sections wrap these, adding the opening of
 * the address and the captured event. The capture type comes from the caller and is passed down
 * unchanged, so the same cell can serve a manager or general support.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Copy from 'lucide-react-native/icons/copy';
import Mail from 'lucide-react-native/icons/mail';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Phone from 'lucide-react-native/icons/phone';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import {
  ButtonBuy,
  ButtonPlain,
  ButtonSimple,
  clipboardWrite,
  Icon,
  type IconDrawing,
  Pressable,
  Row,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { SupportContacts } from '../core/useFirebaseSupportNumbers';
import {
  SupportCaptureAction,
  type SupportCaptureType,
  supportCaptureAction,
} from '../utils/supportCapture';

/**
 * What isn't drawn by the row itself, namely `onPress` and `testID`, is passed on to `Row` as a
 * group.
 */
type SupportRowProps = {
  Icon: IconDrawing;
  title: string;
  subTitle?: string;
  /** In place of the arrow. */
  children?: ReactNode;
  onPress: () => unknown;
  testID: string;
};

/** One way to support, in a `Row.Container`. */
export function SupportRow({
  children,
  Icon: Drawing,
  subTitle,
  title,
  ...press
}: SupportRowProps) {
  return (
    <Row {...press} style={styles.row}>
      <Icon Icon={Drawing} size={20} />
      <Row.TextBlock subTitle={subTitle} title={title} />
      {children ?? <Icon color="iconSecondary" Icon={ChevronRight} size={16} />}
    </Row>
  );
}

/**
 * Using and copying are separate callbacks because each is captured as its own event; the copying
 * itself is done by the contact.
 */
type ContactProps = {
  Icon: IconDrawing;
  label?: string;
  value: string;
  onCopied: () => void;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** An address or a number to use or to copy. */
function Contact({ Icon: Drawing, label, onCopied, style, value, ...press }: ContactProps) {
  // The write isn't awaited, so `onCopied` tells of the press on the button, not of a finished
  // copy.
  const copy = () => {
    void clipboardWrite(value);
    onCopied();
  };
  return (
    <Row style={[styles.contact, style]}>
      <Icon Icon={Drawing} size={20} />
      <Pressable {...press} accessibilityRole="link" style={styles.link}>
        <Text color="link" numberOfLines={1} style={styles.underlined}>
          {value}
        </Text>
        {label && (
          <Text color="textHint" variant="body-s">
            {label}
          </Text>
        )}
      </Pressable>
      <ButtonPlain
        accessibilityLabel={t('screen.support.copy', { value })}
        onPress={copy}
        testID="Copy"
      >
        <ButtonPlain.Icon Icon={Copy} size={16} />
      </ButtonPlain>
    </Row>
  );
}

/**
 * `type` says under which kind of support the presses are captured.
 */
type Captured = { style?: StyleProp<ViewStyle>; type: SupportCaptureType };

export function SupportEmailCell({
  style,
  supportEmail,
  type,
}: Captured & { supportEmail: string }) {
  const write = () => {
    // Opens the user's mail program with the address filled in; the event follows in the same
    // press.
    browserOpen(`mailto:${supportEmail}`);
    supportCaptureAction(type, SupportCaptureAction.EmailClick);
  };
  return (
    <Contact
      Icon={Mail}
      onCopied={() => supportCaptureAction(type, SupportCaptureAction.EmailCopy)}
      onPress={write}
      style={style}
      testID="SupportEmail"
      value={supportEmail}
    />
  );
}

type SectionProps = Captured & { firebase: SupportContacts };

/**
 * Each number serves as the React key of its contact, so the list must not hold the same number
 * twice. An empty list removes the heading too, instead of leaving it above nothing.
 */
export function SupportPhoneSection({ firebase: { phoneNumbers }, style, type }: SectionProps) {
  if (phoneNumbers.length === 0) return null;
  const call = (number: string) => {
    // Keeps only digits and plus signs, as the displayed number may hold spaces, brackets or
    // dashes. For example, "+1 (555) 010-20" is shown and copied as it is but dialled as
    // "+155501020".
    browserOpen(`tel:${number.replace(/[^\d+]/g, '')}`);
    supportCaptureAction(type, SupportCaptureAction.PhoneCall);
  };
  return (
    <View style={[styles.section, style]}>
      <Text.Heading variant="h4">{t('screen.support.callUs')}</Text.Heading>
      <Row.Container>
        {phoneNumbers.map(({ label, number }) => (
          <Contact
            Icon={Phone}
            key={number}
            label={label}
            onCopied={() => supportCaptureAction(type, SupportCaptureAction.PhoneCopy)}
            onPress={() => call(number)}
            testID="SupportPhone"
            value={number}
          />
        ))}
      </Row.Container>
    </View>
  );
}

export function SupportMessageSection({ firebase, style, type }: SectionProps) {
  // Each way is checked on its own: an absent or empty address hides the email cell, and the
  // WhatsApp button needs both the region's permission and a link. The heading stays even if
  // neither is there.
  const { supportEmail, whatsAppLink } = firebase;
  return (
    <View style={[styles.section, style]}>
      <Text.Heading variant="h4">{t('screen.support.messageUs')}</Text.Heading>
      {supportEmail ? (
        <Row.Container>
          <SupportEmailCell supportEmail={supportEmail} type={type} />
        </Row.Container>
      ) : null}
      {envRegion().isWhatsAppSupportEnabled && whatsAppLink ? (
        <ButtonSimple
          Button={ButtonBuy}
          IconLeft={MessageCircle}
          onPress={() => {
            // Captured first, since the next call leads out of the app.
            supportCaptureAction(type, SupportCaptureAction.WhatsApp);
            linkingOpenExternalUrl(whatsAppLink);
          }}
          testID="WhatsApp"
          text={t('screen.support.whatsapp')}
        />
      ) : null}
    </View>
  );
}

const styles = Styles.create({
  contact: { minHeight: 52, paddingVertical: SPACE.xs },
  link: { flex: 1, justifyContent: 'center', minHeight: TOUCH_AREA_MIN },
  row: { minHeight: 52 },
  section: { gap: SPACE.m },
  underlined: { textDecorationLine: 'underline' },
});
