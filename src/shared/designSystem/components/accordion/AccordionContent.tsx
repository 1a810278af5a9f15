import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, View, type ViewProps } from 'react-native';
import { inertProps } from '#/platform/focus';
import { OVERFLOW_CLIP } from '#/platform/overflowClip';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useAccordion } from './AccordionContext';
import { ACCORDION_ANIMATION_DURATION, accordionSpacing } from './accordionSize';

const styles = Styles.create({
  area: {
    overflow: OVERFLOW_CLIP,
    ...motion({
      transitionDuration: `${ACCORDION_ANIMATION_DURATION}ms`,
      transitionProperty: 'height, margin-top',
      transitionTimingFunction: 'linear',
    }),
  },
});

/** The part that opens. Its children keep their natural height and are cut to the area's. */
export function AccordionContent({
  children,
  style,
  ...props
}: ViewProps & { children?: ReactNode }) {
  const { isOpen, size } = useAccordion('Content');
  const spacing = accordionSpacing[size];
  const [natural, setNatural] = useState<number | null>(null);

  // A screen that is out of view measures nothing.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height > 0) setNatural(layout.height);
  };
  // Until it is measured, an open area is as high as it needs: it starts open, and doesn't grow.
  const open = { height: natural === null ? undefined : natural + spacing, marginTop: spacing };
  return (
    <View {...props} style={[styles.area, isOpen ? open : { height: 0, marginTop: 0 }, style]}>
      <View
        onLayout={measure}
        style={natural === null && { marginBottom: spacing }}
        {...inertProps(!isOpen)}
      >
        {children}
      </View>
    </View>
  );
}
