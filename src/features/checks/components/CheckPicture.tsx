import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Picture } from '#/platform/Picture';
import { type Maskable, useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { BaseBone, RADIUS, Skeleton, Styles, Text, useStyles } from '#/shared/designSystem';
import { type CheckDetails, checksImageUrl } from '../core/api/checks';
import { checkAmountFormat } from '../core/checkRules';

export const CHECK_ASPECT_RATIO = 343 / 156;
/** As wide as a check is drawn where there is more room. */
export const CHECK_WIDTH_MAX = 480;

/** Left, top, width and height in per cent of the picture, and the corner radius. */
const BONES = [
  [62.5, 26, 29.5, 9, 5],
  [36, 49.5, 35, 6.5, 5],
  [27, 64, 28, 6.5, 5],
  [59, 64, 12, 6.5, 5],
  [72, 17.5, 20, 4.5, 5],
  [77, 49.5, 15, 33, 10],
] as const;

function ChecksImageSkeleton() {
  return (
    <Skeleton style={Styles.absoluteFill}>
      {BONES.map(([left, top, width, height, borderRadius]) => (
        <BaseBone
          key={`${left}/${top}`}
          style={{
            position: 'absolute',
            left: `${left}%`,
            top: `${top}%`,
            width: `${width}%`,
            height: `${height}%`,
            borderRadius,
          }}
        />
      ))}
    </Skeleton>
  );
}

type CheckPictureProps = Maskable & {
  check: CheckDetails;
  /** Among many, the amount stands for the picture while it loads: so many skeletons would stutter. */
  isInList?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** The check as the exchange draws it. When the picture doesn't come, the amount stands for it. */
export function CheckPicture(props: CheckPictureProps) {
  const { check, children, isInList, isMaskable, style } = props;
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  const styles = useStyles(sheet);
  const [state, setState] = useState<'loading' | 'failed' | 'there'>('loading');
  // The amount is drawn into the picture.
  const isHidden = Boolean(isMaskable) && isBalanceHidden;
  const amount = isHidden ? maybeHide('') : checkAmountFormat(check);
  return (
    <View style={[styles.frame, style]}>
      {state === 'loading' && !isInList && !isHidden && <ChecksImageSkeleton />}
      {(isHidden || state === 'failed' || (state === 'loading' && isInList)) && (
        <Text style={styles.amount} variant="h3">
          {amount}
        </Text>
      )}
      {state !== 'failed' && !isHidden && (
        <Picture
          accessibilityLabel={amount}
          onError={() => setState('failed')}
          onLoad={() => setState('there')}
          source={checksImageUrl({ checkId: check.id })}
          style={styles.picture}
          testID="CheckPicture"
        />
      )}
      {children}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  frame: {
    alignSelf: 'center',
    aspectRatio: CHECK_ASPECT_RATIO,
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.l,
    maxWidth: CHECK_WIDTH_MAX,
    overflow: 'hidden',
    width: '100%',
  },
  picture: { height: '100%', position: 'absolute', width: '100%' },
  amount: { position: 'absolute', right: '7%', top: '20%' },
}));
