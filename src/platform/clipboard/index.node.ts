let content = '';

export const clipboard = {
  read: async (): Promise<string> => content,
  async write(text: string): Promise<void> {
    content = text;
  },
};
