type CallConfig = { url?: string };

let page: URL | undefined;

/** Voice calls to support. They run on the line's own page, in a window beside the app. */
export const supportCallModule = {
  callInitialize: async ({ url }: CallConfig): Promise<void> => {
    page = url ? new URL(url) : undefined;
    if (!page) throw new Error('No page for calls is configured');
  },

  /** Browsers open the window only during a press. */
  callStart: async (line: string): Promise<void> => {
    if (!page) throw new Error('Calls are not initialised');
    page.searchParams.set('line', line);
    window.open(page, '_blank', 'noopener,noreferrer');
  },
};
