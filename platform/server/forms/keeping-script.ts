/**
 * Keeps what somebody types into a form until the server has accepted it: also after a reload, or when the answer got lost.
 * The hidden fields are kept with the words, since a form with the same id and words is accepted only once.
 */
export const KEEPING_SCRIPT = `
const SENT = 'korvo_form_sent';
const read = (key) => JSON.parse(sessionStorage.getItem(key) ?? 'null');
const write = (key, value) => sessionStorage.setItem(key, JSON.stringify(value));
const FORMS = 'korvo_form:' + document.forms[0].elements['form-account'].value;
// An accepted form leads its person to another address. Others come back, or get no answer.
const sent = read(SENT);
const [{ redirectCount }] = performance.getEntriesByType('navigation');
if (sent?.startsWith(FORMS + '/') && redirectCount > 0) write(sent, { ...read(sent), isAccepted: true });
sessionStorage.removeItem(SENT);

for (const form of document.forms) {
  const fields = [...form.elements];
  const words = fields.filter((field) => field.matches('textarea, select, input:not([type])'));
  const hidden = fields.filter((field) => field.type === 'hidden');
  if (words.length === 0) continue;
  const valuesOf = (some) => some.map(({ value }) => value);
  const fill = (some, values) => some.forEach((field, at) => { field.value = values[at]; });
  const key = FORMS + form.getAttribute('action');
  const kept = read(key);
  // What the server has given back is newer.
  if (kept && !kept.isAccepted && !form.matches('[data-returned]')) {
    // What nobody has changed here follows what is published elsewhere.
    const isTyped = (_, at) => kept.words[at] !== kept.given[at];
    fill(words.filter(isTyped), kept.words.filter(isTyped));
    fill(hidden, kept.hidden);
  }
  const given = words.map(({ defaultValue = '' }) => defaultValue);
  const keep = () => write(key, { given, words: valuesOf(words), hidden: valuesOf(hidden) });
  form.addEventListener('input', keep);
  form.addEventListener('submit', () => {
    const kept = read(key);
    // After a step back some browsers fill in the words again, but not the hidden fields.
    if (kept?.isAccepted && String(valuesOf(words)) === String(kept.words)) fill(hidden, kept.hidden);
    keep();
    write(SENT, key);
  });
}
`;
