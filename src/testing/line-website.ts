// Pages of a published line, as somebody has stored them.

export const section = (id: string, fields: object = {}) => ({
  id,
  kind: 'text',
  title: '',
  body: '',
  x: 7,
  y: 5,
  width: 86,
  ...fields,
});
export const website = (...sections: object[]) => ({ screens: 2, background: '#FFFAF3', sections });
export const many = (count: number) => Array.from({ length: count }, (_, i) => section(`${i}`));
