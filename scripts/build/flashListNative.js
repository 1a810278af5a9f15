// What the list library gets for `react-native`. It asks for the whole package at once, which would
// bring every component of it to each screen that has a list.
export {
  Animated,
  I18nManager,
  PixelRatio,
  Platform,
  RefreshControl,
  ScrollView,
  View,
} from 'react-native';
