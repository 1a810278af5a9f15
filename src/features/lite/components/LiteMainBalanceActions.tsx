/*
 * Draws the row of round action buttons under which a user receives, sends, buys or converts
 * money. Feature flags decide whether the first three appear; converting is there in any case.
 * Receiving and sending go through their own helpers, while buying and converting open the same
 * screen with a different type.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowUpFromLine from 'lucide-react-native/icons/arrow-up-from-line';
import Plus from 'lucide-react-native/icons/plus';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { View } from 'react-native';
import { useWithdrawalNavigation } from '#/features/withdraw/utils/useWithdrawalNavigation';
import {
  colorWithOpacity,
  Icon,
  type IconDrawing,
  Pressable,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { liteReceive } from '../utils/liteReceive';

/**
 * `name` is more than a label: `receive` becomes both the test id `LiteAction/receive` and the
 * text key `lite.action.receive`, so a new action needs a translation under its name.
 */
type ActionProps = { Icon: IconDrawing; name: string; onPress: () => unknown };

/**
 * The prop is renamed to `Drawing`, since `Icon` would otherwise hide the design system component
 * that renders it.
 */
function Action({ Icon: Drawing, name, onPress }: ActionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable onPress={onPress} style={styles.action} testID={`LiteAction/${name}`}>
      <View style={styles.circle}>
        <Icon color="textHead" Icon={Drawing} />
      </View>
      <Text color="textHead" numberOfLines={1} variant="body-s">
        {t(`lite.action.${name}`)}
      </Text>
    </Pressable>
  );
}

/** What a user does with their money: receive, send, buy and convert it. */
export function LiteMainBalanceActions() {
  const navigation = useNavigation();
  // Only a hidden feature loses its button. One with another status, such as disabled, keeps it,
  // and what a press then does is up to the handler.
  const { deposit, cryptoBuy, withdraw } = useAppFeatures();
  const { handlePress: send } = useWithdrawalNavigation();
  // Returns a handler instead of navigating at once, so it can be called while rendering.
  const convert = (type: ConvertType) => () => navigation.navigate('Convert', { type });
  return (
    <View style={styles.row}>
      {!featureIsHidden(deposit) && (
        <Action Icon={ArrowDownToLine} name="receive" onPress={() => liteReceive()} />
      )}
      {!featureIsHidden(withdraw) && (
        <Action Icon={ArrowUpFromLine} name="send" onPress={() => send()} />
      )}
      {!featureIsHidden(cryptoBuy) && (
        <Action Icon={Plus} name="buy" onPress={convert(ConvertType.Buy)} />
      )}
      <Action Icon={RefreshCw} name="convert" onPress={convert(ConvertType.Convert)} />
    </View>
  );
}

const styles = Styles.create({ row: { flexDirection: 'row', justifyContent: 'center' } });

/**
 * The radius of 26 is half of 52, which makes the circle. Actions share the width up to 96 each:
 * four in a row of 360 get 90, while in one of 480 they stop at 96, take up 384 and leave 48 on
 * either side, as the row is centred.
 */
const sheet = Styles.create(({ theme }) => ({
  action: { alignItems: 'center', flex: 1, gap: SPACE.s, maxWidth: 96 },
  circle: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(theme.color.textHead, 0.12),
    borderRadius: 26,
    height: 52,
    justifyContent: 'center',
    width: 52,
  },
}));
