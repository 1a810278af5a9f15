import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpActing, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { type Needed, pageWhole } from '#/shared/api/core/http/recordsWhole';
import { PAGED, type Page } from '#/shared/api/core/query/page';

/** `subject` names what was asked for, for when the answer is not of the service's form. */
async function answerGet<Answer extends { data: unknown }>(
  context: HttpReadContext,
  subject: string,
  path: string,
  searchParams?: HttpSearchParams,
): Promise<Answer> {
  const answer = await httpRead<Answer | undefined>(context, path, searchParams);
  if (!answer?.data) throw new Error(`Failed to fetch bot ${subject}: unexpected response`);
  return answer;
}

/** The payload of a read, which ends together with its query. */
export async function botGet<Data>(...request: Parameters<typeof answerGet>): Promise<Data> {
  return (await answerGet<{ data: Data }>(...request)).data;
}

/** The fields of a query that reads a list of the user's page by page. */
export function botPaged<Row extends object>(
  subject: string,
  path: string,
  search: HttpSearchParams,
  needed: Needed<Row> = [],
) {
  return {
    queryFn: async (context: HttpReadContext & { pageParam: number }) => {
      const paging = { offset: context.pageParam, ...search };
      return pageWhole(await answerGet<Page<Row>>(context, subject, path, paging), needed);
    },
    ...PAGED,
  };
}

export async function botSend<Data>(
  method: 'POST' | 'PUT',
  path: string,
  body?: object,
  acting?: HttpActing,
): Promise<Data> {
  const { data } = await httpExecute<{ data: Data }>({ ...acting, method, url: { path }, body });
  return data;
}
