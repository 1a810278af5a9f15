/*
 * Collects the applicant's links, content types, audience sizes and consents, and sends them. All
 * values live in the caller's form: the link inputs write to it directly, while the choice fields
 * open a modal and store what it resolves with as plain text. Pressing the button runs
 * handleSubmit, then onSend wrapped in an action, whose pending state shows on the button.
 */
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { type Control, useFieldArray } from 'react-hook-form';
import { useAction } from '#/shared/action/useAction';
import {
  ButtonIcon,
  ButtonPlainLink,
  ButtonSimple,
  FieldDropList,
  FieldFormInputSimple,
  modalPresent,
  NestedFlashList,
  SPACE,
  useSchemaField,
  type useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { AffiliateSocialValues } from '../../core/affiliateApplication';
import { AffiliateUserAgreements } from './AffiliateUserAgreements';
import { ApplicationStep } from './ApplicationStep';
import {
  AffiliateRegisterMainContentModal,
  AffiliateRegisterOptionsModal,
} from './applicationModals';

type Values = AffiliateSocialValues;
type FieldProps = { control: Control<Values> };

/**
 * The chosen text itself is what the form stores, so rewording an entry means that a value saved
 * with the old wording no longer matches any option.
 */
const AUDIENCES = ['< 1,000', '1,000 – 5,000', '5,000 – 20,000', '20,000 – 100,000', '> 100,000'];
/** The sales team reads these names, whatever language the applicant sees. */
const CONTENTS = ['Trading', 'Education', 'News', 'Reviews', 'Investing', 'Other'];
/**
 * Counts only the extra links; with the main address an applicant can give five.
 */
const MORE_LINKS_MAX = 4;
/**
 * Shared by the main address and the extra links so that both accept the same input.
 */
const LINK_INPUT = {
  autoCapitalize: 'none',
  keyboardType: 'url',
  maxLength: 200,
  size: 'l',
} as const;

/**
 * The main address is a field of its own, while the extra links form an array that can grow and
 * shrink. Rows are keyed by the id that useFieldArray generates, not by position, so removing one
 * from the middle leaves the others tied to their own inputs.
 */
function LinkFields({ control }: FieldProps) {
  const { append, fields, remove } = useFieldArray({ control, name: 'items' });
  return (
    <>
      <FieldFormInputSimple
        {...LINK_INPUT}
        control={control}
        label={t('affiliateProgram.socialMedia.address')}
        name="address"
        placeholder="https://"
        testID="address"
      />
      <NestedFlashList
        contentContainerStyle={{ gap: SPACE.xs }}
        data={fields}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => {
          // The form addresses a row by its position, which shifts when an earlier row is removed,
          // so it is looked up at render: after removing row 0, the former items.1.link becomes
          // items.0.link.
          const index = fields.indexOf(item);
          return (
            <FieldFormInputSimple
              {...LINK_INPUT}
              accessibilityLabel={t('affiliateProgram.socialMedia.link')}
              control={control}
              name={`items.${index}.link`}
              placeholder="https://"
              testID={`link/${index}`}
            >
              <ButtonIcon
                accessibilityLabel={t('affiliateProgram.remove', {
                  name: t('affiliateProgram.socialMedia.link'),
                })}
                Icon={X}
                onPress={() => remove(index)}
              />
            </FieldFormInputSimple>
          );
        }}
      />
      {fields.length < MORE_LINKS_MAX && (
        <ButtonSimple
          Button={ButtonPlainLink}
          IconLeft={Plus}
          onPress={() => append({ link: '' })}
          style={{ alignSelf: 'flex-start', marginBottom: SPACE.l }}
          testID="AddLink"
          text={t('affiliateProgram.socialMedia.addLink')}
        />
      )}
    </>
  );
}

/**
 * Several choices share one string field, joined by a comma and a space. 'Trading, News' is split
 * back to mark those two options, so no entry in CONTENTS may contain that separator.
 */
function ContentField({ control }: FieldProps) {
  const field = useSchemaField<string, Values>({ control, name: 'contentType' });
  const options = CONTENTS.map((id) => ({
    id,
    label: t(`affiliateProgram.socialMedia.content.${id}`),
    selected: field.value.split(', ').includes(id),
  }));
  // Joins one part of the marked options, ids for the form and labels for the screen. The order is
  // that of the list, not of the taps: marking News and then Trading gives 'Trading, News'. With
  // nothing marked the result is an empty string.
  const marked = (list: typeof options, part: 'id' | 'label') =>
    list.flatMap((option) => (option.selected ? option[part] : [])).join(', ');
  const choose = async () => {
    const choice = await modalPresent(AffiliateRegisterMainContentModal, { options });
    // Reads the list the modal resolved with, since `options` still holds the marks from before it
    // opened.
    field.handleChange(marked(choice.options, 'id'));
  };
  return (
    <FieldDropList
      error={field.error?.message}
      label={t('affiliateProgram.socialMedia.contentModal.title')}
      onPress={choose}
      placeholder={t('affiliateProgram.choose')}
      size="l"
      testID="contentType"
      value={marked(options, 'label') || undefined}
    />
  );
}

/**
 * Limits the name to the two fields that take an entry of AUDIENCES.
 */
type AudienceFieldProps = FieldProps & {
  name: 'avgReachPosts' | 'numOfSubscribers';
  title: string;
};

function AudienceField({ control, name, title }: AudienceFieldProps) {
  const field = useSchemaField<string, Values>({ control, name });
  const choose = async () => {
    // With nothing chosen yet, indexOf gives -1, which points at no option.
    const payload = { title, options: AUDIENCES, selectedIndex: AUDIENCES.indexOf(field.value) };
    const { selectedIndex } = await modalPresent(AffiliateRegisterOptionsModal, payload);
    // Turns the index back into its text; the assertion relies on the modal answering with an
    // index into the list it was given.
    field.handleChange(AUDIENCES[selectedIndex]!);
  };
  return (
    <FieldDropList
      error={field.error?.message}
      label={title}
      onPress={choose}
      placeholder={t('affiliateProgram.choose')}
      size="l"
      testID={name}
      value={field.value || undefined}
    />
  );
}

type AffiliateStatusSocialMediaProps = ReturnType<typeof useZodForm<Values>> & {
  onSend: (values: Values) => Promise<void>;
};

/** The applicant's channels and audience, and the consents. */
export function AffiliateStatusSocialMedia({
  form,
  handleSubmit,
  onSend,
}: AffiliateStatusSocialMediaProps) {
  const { control } = form;
  // Wraps onSend so that its progress can be read as isPending.
  const send = useAction(onSend);
  return (
    <ApplicationStep isSending={send.isPending} onNext={handleSubmit(send.run)} step="socialMedia">
      <LinkFields control={control} />
      <ContentField control={control} />
      <AudienceField
        control={control}
        name="numOfSubscribers"
        title={t('affiliateProgram.socialMedia.numOfSubsModal.title')}
      />
      <AudienceField
        control={control}
        name="avgReachPosts"
        title={t('affiliateProgram.socialMedia.avgPostModal.title')}
      />
      <AffiliateUserAgreements form={form} />
    </ApplicationStep>
  );
}
