import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react';
import { QRCode } from './QRCode';

type Answer = { status: number; text: string };

test('a code is never shown for another text than its own', async () => {
  const requests: { body: string; answer: (answer: Answer) => void }[] = [];
  globalThis.fetch = jest.fn((_address, init) => {
    return new Promise((resolve) => {
      const headers = new Headers();
      const answer = ({ status, text }: Answer) =>
        resolve({
          ok: status < 300,
          status,
          headers,
          blob: async () => new Blob([text]),
        } as Response);
      requests.push({ body: String(init?.body), answer });
    });
  }) as typeof fetch;
  const client = new QueryClient();
  const card = (data: string) => (
    <QueryClientProvider client={client}>
      <QRCode data={data} testID="code" />
    </QueryClientProvider>
  );
  // Undefined means that no picture is drawn at all; a picture without a source would give null.
  const source = () => screen.queryByTestId('code')?.getAttribute('src');

  const { rerender } = render(card('old'));
  await act(async () => rerender(card('new')));
  expect(requests.map(({ body }) => JSON.parse(body).url)).toEqual(['old', 'new']);
  // The first request is answered after the text has changed, so its picture must not appear under
  // 'new'.
  await act(async () => requests[0]!.answer({ status: 200, text: 'old' }));
  expect(source()).toBeUndefined();
  await act(async () => requests[1]!.answer({ status: 200, text: 'new' }));
  await waitFor(() => expect(source()).toBe(`data:image/png;base64,${btoa('new')}`));

  await act(async () => rerender(card('broken')));
  expect(source()).toBeUndefined();
  await act(async () => requests[2]!.answer({ status: 502, text: '' }));
  expect(source()).toBeUndefined();
  const [failed] = client.getMutationCache().findAll({ status: 'error' });
  expect(failed?.state.error?.message).toBe('Failed to fetch QR code: 502');
});
