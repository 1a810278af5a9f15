/*
 * Shows values that are copied by pressing anywhere on their block, and pairs a new key with its
 * secret. `CopyBlock` owns the press and the clipboard; the two item components differ only in
 * layout and colour. `ApiKeyPair` takes one of them as `Item`, so either look can serve for both
 * values. News of a copied secret travels up through `onCopy`.
 */
import Copy from 'lucide-react-native/icons/copy';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { READ_FIRST } from '#/platform/touchPause';
import {
  AlertWarning,
  type Color,
  clipboardWrite,
  Icon,
  Pressable,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type CopyItemProps = {
  title: string;
  /**
   * While undefined, the block is still drawn but a press copies nothing.
   */
  value: string | undefined;
  onCopy?: () => void;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A key that is a little too wide shrinks: otherwise its last character would stand alone. */
const KEY_FITTED = { adjustsFontSizeToFit: true, minimumFontScale: 0.9 };

function CopyBlock({ children, onCopy, style, testID, value }: Omit<CopyItemProps, 'title'>) {
  const copy = async () => {
    // `onCopy` runs only after the clipboard reports success. This matters for the secret: a
    // caller told of a copy that failed could let the user leave without it.
    if (value && (await clipboardWrite(value))) onCopy?.();
  };
  return (
    <Pressable onPress={copy} style={[styles.block, style]} testID={testID}>
      {children}
    </Pressable>
  );
}

/** A value that a press copies. */
export function ApiKeyCopyItem({ children, title, ...block }: CopyItemProps) {
  // `block` still contains `value`, so the text shown and the text copied are the same.
  return (
    <CopyBlock {...block}>
      <View style={styles.line}>
        <View style={styles.texts}>
          <Text>{title}</Text>
          <Text {...KEY_FITTED} selectable variant="h4">
            {block.value}
          </Text>
          {children}
        </View>
        <Icon Icon={Copy} size={20} />
      </View>
    </CopyBlock>
  );
}

/** The same, with the value in the accent colour. */
export function WebhookCopyItem({ children, title, ...block }: CopyItemProps) {
  // Unlike in `ApiKeyCopyItem`, the children stand below the whole line and not beside the icon.
  return (
    <CopyBlock {...block}>
      <Text>{title}</Text>
      <View style={styles.line}>
        <Text
          {...KEY_FITTED}
          color="accentBlue"
          selectable
          style={styles.value}
          testID="WebhookCopyItemValue"
          variant="body-l"
        >
          {block.value}
        </Text>
        <Icon color="iconSecondary" Icon={Copy} size={20} />
      </View>
      {children}
    </CopyBlock>
  );
}

type ApiKeyPairProps = {
  /**
   * Typed after `ApiKeyCopyItem`; `WebhookCopyItem` takes the same props and fits as well.
   */
  Item: typeof ApiKeyCopyItem;
  apiKey: string;
  apiSecret: string | undefined;
  backgroundColor?: Color;
  /**
   * Passed to the secret's item only, so copying the public key doesn't count as having kept the
   * secret.
   */
  onSecretCopy?: () => void;
};

/** A new key and its secret, which is never shown again. */
export function ApiKeyPair({
  Item,
  apiKey,
  apiSecret,
  backgroundColor,
  onSecretCopy,
}: ApiKeyPairProps) {
  return (
    <View {...READ_FIRST} style={styles.pair}>
      <Row.Container backgroundColor={backgroundColor}>
        <Item testID="ApiKeyPublic" title={t('apiKey.public')} value={apiKey} />
        <Item
          onCopy={onSecretCopy}
          testID="ApiKeySecret"
          title={t('apiKey.secret')}
          value={apiSecret}
        />
      </Row.Container>
      <AlertWarning>
        <AlertWarning.Text>{t('apiKey.secretOnce')}</AlertWarning.Text>
      </AlertWarning>
    </View>
  );
}

/**
 * `flexShrink` with `minWidth: 0` lets a long value give way, so the copy icon stays within the
 * line.
 */
const styles = Styles.create({
  block: { gap: SPACE.xxs, paddingHorizontal: SPACE.l, paddingVertical: SPACE.m },
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
  pair: { gap: SPACE.m },
  texts: { flex: 1, gap: SPACE.xxs },
  value: { flexShrink: 1, minWidth: 0 },
});
