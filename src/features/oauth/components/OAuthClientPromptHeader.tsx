/*
 * Shows who is asking, as a heading above a line of text, with the wording chosen by `isApiKey`.
 */
import { View } from 'react-native';
import { SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type OAuthClientPromptHeaderProps = {
  clientName: string;
  clientDescription?: string;
  isApiKey?: boolean;
};

/** Who asks for access. */
export function OAuthClientPromptHeader({
  clientName,
  clientDescription,
  isApiKey,
}: OAuthClientPromptHeaderProps) {
  // Both headings take the name as a translation parameter. A key request describes the partner
  // with translated text, so `clientDescription` appears just when `isApiKey` is false or absent.
  const name = { name: clientName };
  return (
    <View style={{ gap: SPACE.s, paddingBottom: SPACE.l }}>
      <Text.Heading variant="h3">
        {isApiKey ? t('oauthScopes.apiKey.title', name) : t('oauthScopes.title', name)}
      </Text.Heading>
      <Text font="InterRegular">
        {isApiKey ? t('oauthScopes.apiKey.partnerDescription', name) : clientDescription}
      </Text>
    </View>
  );
}
