import { View } from 'react-native';
import { Styles, SystemBars } from '#/shared/designSystem';
import { backgroundImageStyle } from '#/shared/designSystem/core/edgeEffect';

/** The sign-in screens are dark whatever the theme. */
function AuthSystemBars() {
  return <SystemBars barStyle="light-content" />;
}

const LIGHT = [
  'radial-gradient(90% 38% at 88% 4%, rgba(59, 120, 240, 0.5), transparent)',
  'radial-gradient(110% 46% at 10% 0%, rgba(84, 72, 200, 0.55), transparent)',
  'linear-gradient(#181834, #0c0c16 60%, #09090b)',
].join();

/** The dark backdrop of the sign-in screens, which stands behind everything else of them. */
export function AuthBackground() {
  return (
    <View style={[styles.background, backgroundImageStyle(LIGHT)]}>
      <AuthSystemBars />
    </View>
  );
}

const styles = Styles.create({
  background: { ...Styles.absoluteFill, backgroundColor: '#09090b', pointerEvents: 'none' },
});
