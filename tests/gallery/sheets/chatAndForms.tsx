/*
 * Shows the chat input in its states, a password field under validation, and a text drawn glyph by
 * glyph. Three helpers each keep the state their component needs, so the sheet itself only lists
 * the cases, and one case does not affect another. Sending and saving end in noop, so neither has
 * an effect beyond what the components show.
 */
import Paperclip from 'lucide-react-native/icons/paperclip';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { z } from 'zod';
import {
  ButtonPlainSecondary,
  ButtonPrimary,
} from '#/shared/designSystem/components/button/buttons';
import {
  ChatInput,
  type ChatInputProps,
} from '#/shared/designSystem/components/chatInput/ChatInput';
import { ChatInputHint } from '#/shared/designSystem/components/chatInput/ChatInputHint';
import { password } from '#/shared/designSystem/components/formHeadless/formValidators';
import { FieldFormInputPassword } from '#/shared/designSystem/components/formSchema/FieldFormInputPassword';
import { useZodForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { TextInputGlyph } from '#/shared/designSystem/components/glyphInput/TextInputGlyph';
import { TextInputGlyphsMeasurer } from '#/shared/designSystem/components/glyphInput/TextInputGlyphsMeasurer';
import { noop } from '#/shared/other/core/noop';

const schema = z.object({ password });
/**
 * Shared by the measurer and the glyphs: with two different styles the measured edges would not
 * fit the glyphs drawn.
 */
const glyphStyle = { fontFamily: 'Inter-SemiBold', fontSize: 40, lineHeight: 48, color: '#3b82f6' };

/**
 * The value passed in is only the initial text, and is taken out of props so that the spread below
 * cannot pin the field to it. The spread stands last, so a case may replace a default given here,
 * such as the placeholder.
 */
function Chat({ value: initial = '', ...props }: Partial<ChatInputProps>) {
  const [value, setValue] = useState(initial);
  return (
    <ChatInput
      actions={
        <ChatInput.Action
          accessibilityLabel="Attach"
          Button={ButtonPlainSecondary}
          Icon={Paperclip}
          size="s"
        />
      }
      onChangeText={setValue}
      onSend={noop}
      placeholder="Ask about the market"
      value={value}
      {...props}
    />
  );
}

function Password({ value }: { value: string }) {
  // With mode onChange the rules run at each edit, so the field that starts with 'a' gets no error
  // from the form until it is edited or saved. criteriaMode all gathers every broken rule instead
  // of the first.
  const { form, handleSubmit } = useZodForm(schema, {
    criteriaMode: 'all',
    defaultValues: { password: value },
    mode: 'onChange',
  });
  return (
    <View style={{ gap: 8 }}>
      <FieldFormInputPassword
        control={form.control}
        label="New password"
        name="password"
        size="xl"
        testID={`Password${value}`}
      />
      <ButtonPrimary onPress={handleSubmit(noop)} testID={`Save${value}`}>
        <ButtonPrimary.Text>Save</ButtonPrimary.Text>
      </ButtonPrimary>
    </View>
  );
}

function Glyphs({ value }: { value: string }) {
  // Until the measurer reports, edges holds only 0, so the first glyph and, by the fallback, the
  // rest get x = 0. Afterwards the glyph at an index starts at the edge of that index: the 12
  // characters of the sheet's example use 0 to 11.
  const [edges, setEdges] = useState([0]);
  return (
    <View style={{ height: 48 }}>
      <TextInputGlyphsMeasurer
        onMeasure={(measured) => setEdges(measured.edges)}
        selection={null}
        style={glyphStyle}
        value={value}
      />
      {Array.from(value, (glyph, index) => (
        <TextInputGlyph
          glyph={glyph}
          isAnimated
          // biome-ignore lint/suspicious/noArrayIndexKey: a fixed text.
          key={index}
          style={glyphStyle}
          x={edges[index] ?? 0}
        />
      ))}
    </View>
  );
}

export default function Sheet() {
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 24 }}>
      <Chat />
      <Chat value="Why did BTC fall this morning?" />
      <Chat
        error="This message is too long"
        value={
          'A message that needs more than one line, since it explains a question at length.\n\nBye'
        }
      />
      <Chat disabled />
      <Chat loading value="Sending this" />
      <ChatInputHint count={12} maxLength={500} text="Up to 500 characters" />
      <Password value="" />
      <Password value="a" />
      <Glyphs value="AV 12,480.50" />
    </ScrollView>
  );
}
