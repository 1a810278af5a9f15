// What the list library gets for `react-native` in a release. The real `Animated` weighs as much as the
// library, which needs it for one thing: the next sticky header pushes the last one out.
import { createElement, useLayoutEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';

export { I18nManager, PixelRatio, Platform, RefreshControl, ScrollView, View } from 'react-native';

class ScrollOffset {
  value = 0;
  listeners = new Set();

  /** Only as the library uses it: one span, held at both ends. */
  interpolate({ inputRange: [start, end], outputRange: [from, to] }) {
    const share = () => Math.min(Math.max((this.value - start) / (end - start || 1), 0), 1);
    return { listeners: this.listeners, get: () => from + (to - from) * share() };
  }
}

function StickyHeaderView({ children, style: { transform, ...style } }) {
  const [{ translateY }] = transform;
  const view = useRef(null);
  useLayoutEffect(() => {
    const move = () => {
      view.current.style.transform = `translateY(${translateY.get()}px)`;
    };
    move();
    translateY.listeners.add(move);
    return () => translateY.listeners.delete(move);
  }, [translateY]);
  return createElement(View, { ref: view, style }, children);
}

function scrollHandlerMake([{ nativeEvent }], { listener }) {
  const offset = nativeEvent.contentOffset.y;
  return (event) => {
    offset.value = event.nativeEvent.contentOffset.y;
    for (const move of offset.listeners) move();
    listener(event);
  };
}

export const Animated = {
  createAnimatedComponent: (component) => component,
  event: scrollHandlerMake,
  ScrollView,
  Value: ScrollOffset,
  View: StickyHeaderView,
};
