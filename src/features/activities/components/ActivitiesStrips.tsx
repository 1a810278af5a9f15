// The strips that frame a page of the activities: what it is narrowed to, and where it leads on.
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type HistoryRouteParams, historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  ButtonSecondary,
  ButtonSimple,
  RADIUS,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Continues the row of tabs downwards; pages begin a little below that. */
export function ActivitiesFilterBar({ children }: { children?: ReactNode }) {
  const styles = useStyles(sheet);
  return <View style={[styles.bar, !!children && styles.barFilled]}>{children}</View>;
}

export function ActivitiesTabWithBar({ children }: { children: ReactNode }) {
  return (
    <View style={{ flex: 1 }}>
      <ActivitiesFilterBar />
      {children}
    </View>
  );
}

function ActivitiesFooterButton({ children }: { children: ReactNode }) {
  return <View style={useStyles(sheet).footer}>{children}</View>;
}

/** Ends a page with the way to what has ended of its kind. */
export function ActivitiesHistoryFooter({ history }: { history: HistoryRouteParams }) {
  const navigation = useNavigation();
  return (
    <ActivitiesFooterButton>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => historyNavigate(navigation, history)}
        testID="ActivitiesHistory"
        text={t('activities.history')}
      />
    </ActivitiesFooterButton>
  );
}

const sheet = Styles.create(({ insets, theme }) => ({
  bar: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderBottomLeftRadius: RADIUS.l,
    borderBottomRightRadius: RADIUS.l,
    // Its shadow must not fall on the row of tabs.
    clipPath: 'inset(0 0 -8px 0)',
    marginTop: -SPACE.l,
    minHeight: SPACE.l,
    zIndex: 1,
  } as object,
  barFilled: {
    paddingBottom: SPACE.l,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.xl,
  },
  footer: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: RADIUS.l,
    borderTopRightRadius: RADIUS.l,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.l,
  },
}));
