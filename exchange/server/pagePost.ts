/**
 * For the scripts of all pages. `post` answers whether it worked, with the data or the refusal. `act`
 * posts what does something: its key has the exchange do it once when the browser sends it again by
 * itself, or the user does since no answer came.
 */
export const PAGE_POST = `  async function post(path, body, headers) {
    const isForm = body instanceof FormData;
    const response = await fetch(path, {
      method: 'POST',
      headers: { ...(!isForm && { 'content-type': 'application/json' }), ...headers },
      body: isForm ? body : JSON.stringify(body),
    });
    const { data, errors, message } = await response.json();
    const { ok, status } = response;
    return { ok, status, data, refusal: Object.values(errors ?? {})[0]?.[0] ?? message };
  }
  const unanswered = new Map();
  async function act(path, body = {}, headers = {}) {
    const deed = body instanceof FormData ? body : path + JSON.stringify(body);
    if (!unanswered.has(deed)) unanswered.set(deed, crypto.getRandomValues(new Uint32Array(4)).join('-'));
    const answer = await post(path, body, { ...headers, 'idempotency-key': unanswered.get(deed) });
    unanswered.delete(deed);
    return answer;
  }`;
