/*
 * Draws a step as a pressable row with an icon, a title and its state. isDone decides all that
 * differs: a finished step is green, has a check and can't be pressed, an open one is orange, has
 * a chevron and calls onPress.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import {
  Icon,
  IconCheck,
  type IconDrawing,
  Pressable,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The caller owns the state: the row keeps none and changes only when isDone comes in with another
 * value.
 */
type DisconnectItemProps = {
  Icon: IconDrawing;
  title: string;
  isDone: boolean;
  onPress: () => void;
  testID?: string;
};

/** One thing to do before a provider can be disconnected. */
export function DisconnectItem({
  Icon: Drawing,
  title,
  isDone,
  onPress,
  testID,
}: DisconnectItemProps) {
  // The title takes the free width and is cut to one line, so a long translation can't push the
  // state out of the row.
  return (
    <Pressable disabled={isDone} onPress={onPress} style={styles.row} testID={testID}>
      <Icon Icon={Drawing} />
      <Text color="textHead" numberOfLines={1} style={{ flex: 1 }}>
        {title}
      </Text>
      <View style={styles.state}>
        <Text color={isDone ? 'accentGreen' : 'accentOrange'}>
          {isDone
            ? t('disconnectProviderModal.button.done')
            : t('disconnectProviderModal.button.start')}
        </Text>
        {isDone ? <IconCheck size={20} /> : <Icon Icon={ChevronRight} size={20} />}
      </View>
    </Pressable>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: 56 },
  state: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
