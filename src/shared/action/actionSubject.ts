// What an outcome is about: the operation and its record, as the mutation tells them. What the user
// reads doesn't count: several actions share their words.
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { type MutationConfig, mutationRecordOf } from '#/shared/api/core/query/mutationConfigMake';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { QueryKeyFunction } from '#/shared/api/core/query/queryKeyMake';
import {
  toastNoticesChange,
  toastNoticesEnd,
} from '#/shared/designSystem/components/toast/toastStore';
import { t } from '#/shared/localization/t';

const subjects = new WeakMap<Error, string>();

function subjectMake(operation: unknown, record: unknown = ''): string {
  return `${operation} ${record}`;
}

/** Of the mutation that this function makes. What makes something new has no record. */
export function actionSubject(mutation: QueryKeyFunction, record?: number | string): string {
  return subjectMake(mutation.name, record);
}

/** For whoever reads how a record has ended: it is known then what these mutations have done to it. */
export function actionsSettle(record: number | string, mutations: QueryKeyFunction[]): void {
  toastNoticesEnd(...mutations.map((mutation) => actionSubject(mutation, record)));
}

export function actionSubjectOf(error: unknown): string | undefined {
  return subjects.get(error as Error);
}

/** An earlier outcome is as unknown as before. Its notice only mustn't seem to speak of this one. */
function earlierTell(operation: unknown): void {
  toastNoticesChange((notice) =>
    notice.subjects?.some((subject) => subject.startsWith(subjectMake(operation)))
      ? { ...notice, config: { ...notice.config, title: t('action.unknownEarlier') } }
      : notice,
  );
}

queryClient.getMutationCache().subscribe((event) => {
  if (event.type !== 'updated') return;
  const { action, mutation } = event;
  const options = mutation.options as MutationConfig<unknown, unknown>;
  const { mutationKey = [] } = options;
  const record = mutationRecordOf(options, mutation.state.variables);
  const subject = subjectMake(mutationKey[0], record);
  if (action.type === 'error' && apiOutcomeIsUnknown(action.error)) {
    subjects.set(action.error, subject);
  } else if (action.type === 'success') {
    if (record !== undefined && !options.adds) toastNoticesEnd(subject);
    earlierTell(mutationKey[0]);
  }
});
