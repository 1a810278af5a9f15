import { type ReactNode, use } from 'react';
import { View, type ViewProps } from 'react-native';
import { Screen, type ScreenProps, Styles } from '#/shared/designSystem';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';

/** The free space below the navigation header. */
function HeaderOffset({ style, ...props }: ViewProps) {
  const paddingTop = use(HeaderHeightContext) ?? 0;
  return <View {...props} style={[{ flex: 1, paddingTop }, style]} />;
}

type AuthScreenProps = Pick<ScreenProps, 'style' | 'testID'> & {
  /** The interactive captcha, while one is running. */
  Captcha?: ReactNode;
  children?: ReactNode;
};

/** A screen that sends credentials: a captcha may lie over it, below its header. */
export function AuthScreen({ Captcha, children, style, testID }: AuthScreenProps) {
  return (
    <Screen style={style} testID={testID}>
      {children}
      <HeaderOffset style={styles.captcha}>{Captcha}</HeaderOffset>
    </Screen>
  );
}

const styles = Styles.create({
  captcha: { ...Styles.absoluteFill, pointerEvents: 'box-none' },
});
