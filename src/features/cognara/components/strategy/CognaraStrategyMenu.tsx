/*
 * Renders the button with a strategy's menu and runs the entry that the user picks from it. The
 * button opens a popover anchored to itself; the popover lists the entries it was given, and
 * pressing one records it and asks the popover to close. Only after the popover's promise settles
 * does the button call the entry's own `onPress`, so the menu itself never carries out an action.
 */
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import CircleStop from 'lucide-react-native/icons/circle-stop';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import Share2 from 'lucide-react-native/icons/share-2';
import { useRef } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import {
  ButtonIcon,
  Icon,
  Pressable,
  popoverPresent,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

export type CognaraStrategyMenuEntry = {
  /**
   * One name serves as the React key, the index into `ICONS`, the end of the translation key and
   * the end of the test id, so a menu can hold each name only once.
   */
  name: 'chat' | 'history' | 'share' | 'stop' | 'withdraw';
  onPress: () => unknown;
  disabled?: boolean;
};

const ICONS = {
  chat: MessageCircle,
  history: ScrollText,
  share: Share2,
  stop: CircleStop,
  withdraw: ArrowUpFromLine,
};

type MenuProps = {
  entries: CognaraStrategyMenuEntry[];
  onChoose: (entry: CognaraStrategyMenuEntry) => void;
};

function CognaraStrategyMenu({ entries, onChoose, onClose }: MenuProps & { onClose: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.menu}>
      {entries.map((entry) => (
        <Pressable
          accessibilityRole="button"
          disabled={entry.disabled}
          key={entry.name}
          onPress={() => {
            // The choice is recorded before the close is asked for, because the button looks at it
            // as soon as the popover has ended.
            onChoose(entry);
            onClose();
          }}
          style={[styles.item, entry.disabled && styles.disabled]}
          testID={`CognaraStrategyMenu/${entry.name}`}
        >
          <Icon Icon={ICONS[entry.name]} size={20} />
          <Text color="textHead">{t(`cognara.strategy.menu.${entry.name}`)}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/** The chosen entry acts once the menu has closed. */
export function CognaraStrategyMenuButton({
  entries,
  isPending,
}: {
  entries: CognaraStrategyMenuEntry[];
  isPending: boolean;
}) {
  const anchor = useRef<View>(null);
  const open = useAction(async () => {
    // Filled by the menu while the popover is open. It stays empty when the popover is dismissed
    // without a choice, and after two quick presses only the first entry counts.
    const chosen: CognaraStrategyMenuEntry[] = [];
    await popoverPresent<MenuProps>(
      CognaraStrategyMenu,
      { entries, onChoose: (entry) => chosen.push(entry) },
      { arrowColor: 'bgLayer1', from: anchor, isBackdropFaded: false },
    );
    // Awaiting keeps the action running for as long as a promise from `onPress` does.
    await chosen[0]?.onPress();
  });
  return (
    <View ref={anchor}>
      <ButtonIcon
        accessibilityLabel={t('cognara.strategy.menu.title')}
        disabled={isPending}
        Icon={EllipsisVertical}
        onPress={() => open.run()}
        testID="CognaraStrategyMenu"
      />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  menu: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    minWidth: 200,
    paddingVertical: SPACE.xs,
  },
  item: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    height: TOUCH_AREA_MIN,
    paddingHorizontal: SPACE.l,
  },
  disabled: { opacity: 0.2 },
}));
