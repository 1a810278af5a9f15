/*
 * Draws one labelled value of a grid, with an optional info button, and provides the modal in
 * which such a button can explain the value. The two aren't wired together here: the caller passes
 * `onInfoPress` and presents the modal itself.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonInfo,
  ButtonPlain,
  ModalInfo,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { Line } from './Line';

/** Explains something; it resolves however it is closed. */
export function AffiliateInfoModal({
  onResolve,
  payload,
}: ModalProps<{ title: string; description: string }>) {
  return (
    <ModalInfo
      onClose={onResolve}
      testID="AffiliateInfoModal"
      text={payload.description}
      title={payload.title}
    />
  );
}

type GridRowItemProps = { label: string; value: ReactNode; onInfoPress?: () => unknown };

/** Nothing where the exchange doesn't tell it. */
export function GridRowItem({ label, onInfoPress, value }: GridRowItemProps) {
  const styles = useStyles(sheet);
  // Only the exact placeholder for a missing number hides the cell; null or an empty string still
  // draws one with its label.
  if (value === FORMAT_MISSING) return null;
  // A string is set in the value's text style and shrinks to stay on one line. Other nodes are
  // placed as they are, so they must bring their own text and styling.
  return (
    <View style={styles.cell}>
      <Text adjustsFontSizeToFit numberOfLines={1}>
        {label}
      </Text>
      <Line gap={SPACE.xs}>
        {typeof value === 'string' ? (
          <Text adjustsFontSizeToFit color="textHead" numberOfLines={1} variant="body-l">
            {value}
          </Text>
        ) : (
          value
        )}
        {onInfoPress && (
          <ButtonInfo
            Button={ButtonPlain}
            onPress={onInfoPress}
            size="xs"
            testID={`${label}-Info`}
          />
        )}
      </Line>
    </View>
  );
}

/**
 * `flex: 1` shares a row equally between its cells, and a minimum width of 0 lets a cell get
 * narrower than its content.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  cell: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.m,
    flex: 1,
    gap: SPACE.xxs,
    minWidth: 0,
    padding: SPACE.m,
  },
}));
