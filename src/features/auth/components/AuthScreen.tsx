import type { ReactNode } from 'react';
import { Screen, type ScreenProps, Styles } from '#/shared/designSystem';
import { HeaderOffset } from './HeaderOffset';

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
