/*
 * Puts a title and an optional button into the header of the dashboard's frame and hands the rest
 * on to it. The route's name becomes the test id, so a screen that uses this needs none of its
 * own.
 */
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { Text, TOUCH_AREA_MIN } from '#/shared/designSystem';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '#/shared/navigation/core/navigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  CryptoCardDashboardFrame,
  HeaderButton,
  useDashboardScroll,
} from '../dashboard/CryptoCardDashboardFrame';

type FrameProps = {
  /** At the header's right end. */
  button?: ComponentProps<typeof HeaderButton>;
  children: ReactNode;
  title: string;
  top: ReactNode;
};

/** The dashboard's look under a title of its own. */
export function CryptoCardCashbackFrame({ button, title, ...content }: FrameProps) {
  const scroll = useDashboardScroll();
  const { name } = useRoute();
  // Without a button, an empty view as wide as the smallest touch area holds the right end of the
  // header.
  const header = (
    <>
      <Text.Heading color="accentWhite" variant={NAVIGATION_HEADER_TITLE_VARIANT}>
        {title}
      </Text.Heading>
      {button ? <HeaderButton {...button} /> : <View style={{ width: TOUCH_AREA_MIN }} />}
    </>
  );
  return <CryptoCardDashboardFrame {...scroll} {...content} header={header} testID={name} />;
}
