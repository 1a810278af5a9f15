/*
 * Holds the small visual pieces that the VIP chat's screens share: avatar, message status, marked
 * search text, access notice and the button for a new chat. They keep no state; what they show
 * follows from their props, the theme and the rules in `vipChatRules`.
 */
import Check from 'lucide-react-native/icons/check';
import CheckCheck from 'lucide-react-native/icons/check-check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import type { TextRun } from '#/features/support/chat/base/text';
import type { SendPermission } from '#/features/support/chat/state/clientState';
import {
  AlertPlain,
  AlertSimple,
  ButtonSimple,
  colorWithOpacity,
  Icon,
  Loader,
  Styles,
  TextVirtual,
  useTheme,
} from '#/shared/designSystem';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { t } from '#/shared/localization/t';
import {
  SupportVipChatMessageStatus as Status,
  supportVipChatAccessText,
  supportVipChatAvatarIndex,
} from '../core/vipChatRules';

/**
 * Names of theme colors. Both the order and the length affect which color an id gets, so adding or
 * moving one can recolor existing avatars.
 */
const PALETTE = ['accentGreen', 'accentViolet', 'accentOrange', 'accentRose', 'accentBlue'];

type AvatarProps = { id: string; size: number; title: string };

export function SupportVipChatAvatar({ id, size, title }: AvatarProps) {
  // Depends on the id and not on the title, so renaming a conversation leaves its color alone.
  const color = PALETTE[supportVipChatAvatarIndex(id, PALETTE.length)];
  return <SubAccountAvatar color={color} name={title.toUpperCase()} size={size} />;
}

/**
 * `Sending` has no entry because it is drawn as a loader; any further status needs a mark here or
 * a branch in the icon component.
 */
const MARKS = {
  [Status.Delivered]: { color: 'textHint', Icon: Check },
  [Status.Failed]: { color: 'conditionError', Icon: CircleAlert },
  [Status.Read]: { color: 'accentGreen', Icon: CheckCheck },
} as const;

export function SupportVipChatMessageStatusIcon({ status }: { status: Status }) {
  // The other two stand beside a text that says the same.
  const isAlone = status === Status.Delivered || status === Status.Read;
  // When `isAlone` is false the spread adds nothing, so a screen reader doesn't hear the status
  // twice.
  return (
    <View
      {...(isAlone && {
        'aria-label': t(`vipChat.conversation.message.status.${status}`),
        role: 'img',
      })}
      testID={`SupportVipChatStatus/${status}`}
    >
      {status === Status.Sending ? <Loader size={16} /> : <Icon {...MARKS[status]} size={16} />}
    </View>
  );
}

/** The content of a `Text`, with what was searched for marked. */
export function SupportVipChatRuns({ runs }: { runs: TextRun[] }) {
  // Partly transparent, so that the bubble's own color shows through the mark.
  const backgroundColor = colorWithOpacity(useTheme().color.accentLime, 0.4);
  // For the runs "to ", "pay" with a match and " now", only "pay" is wrapped; the others are
  // returned as bare strings and take the style of the surrounding `Text`.
  return runs.map(({ match, text }, index) =>
    match ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: a run has nothing but its place
      <TextVirtual color="textHead" key={index} style={{ backgroundColor }} testID="Match">
        {text}
      </TextVirtual>
    ) : (
      text
    ),
  );
}

export function SupportVipChatAccessStatus({ text }: { text: string }) {
  return (
    <AlertSimple Alert={AlertPlain} Icon={Info} testID="SupportVipChatAccessStatus" title={text} />
  );
}

type NewChatProps = { onPress: () => void; open: SendPermission | null };

/** The button that starts a conversation, or the reason why there is none. */
export function SupportVipChatNew({ onPress, open }: NewChatProps) {
  // Any text returned here replaces the button, so the rule about who may start a chat stays in
  // `supportVipChatAccessText`. A null `open` is passed on to it as well.
  const refusal = supportVipChatAccessText(open);
  if (refusal) return <SupportVipChatAccessStatus text={refusal} />;
  return <ButtonSimple onPress={onPress} testID="SupportVipChatNew" text={t('vipChat.new')} />;
}

export const vipChatStyles = Styles.create({
  /** A loader or a result in place of a list. */
  area: { flex: 1, justifyContent: 'center' },
  loader: { alignSelf: 'center' },
});
