/** Where the browser keeps which form was sent last, until the next page opens. */
export const SENT = 'korvo_form_sent';

/**
 * Keeps what somebody types into a form until the server has accepted it: also after a reload, or when the answer got lost.
 * The hidden fields are kept with the words, since a form with the same id and words is accepted only once.
 */
export const KEEPING_SCRIPT = `
const SENT = '${SENT}';
const read = (key) => JSON.parse(sessionStorage.getItem(key) ?? 'null');
const write = (key, value) => sessionStorage.setItem(key, JSON.stringify(value));
const FORMS = 'korvo_form:' + document.forms[0].elements['form-account'].value;
// An accepted form leads its person to another address. Others come back, or get no answer.
const sent = read(SENT);
const [{ redirectCount }] = performance.getEntriesByType('navigation');
if (sent?.startsWith(FORMS + '/') && redirectCount > 0) write(sent, { ...read(sent), isAccepted: true });
sessionStorage.removeItem(SENT);
// The answer to a form has no address of its own: after a step back or a reload, browsers would ask to send the form again.
// Most forms are sent to the address of their page. If the server can't be reached, the browser's own page then replaces that in
// the history, and a step back leads past the form with all its photos. The "#" makes it another address.
history.replaceState(null, '', document.forms[0].elements['form-page'].value + (location.hash || '#'));

for (const form of document.forms) {
  const fields = [...form.elements];
  const words = fields.filter((field) => field.matches('textarea, select, input:not([type])'));
  const hidden = fields.filter((field) => field.type === 'hidden');
  if (words.length === 0) continue;
  const valuesOf = (some, property = 'value') => Object.fromEntries(some.map((field) => [field.name, field[property] ?? '']));
  const fill = (some, values) => some.forEach((field) => { field.value = values[field.name] ?? field.value; });
  const key = FORMS + form.getAttribute('action');
  const kept = read(key);
  const isReturned = form.matches('[data-returned]');
  // What the server has given back is newer.
  if (kept && !kept.isAccepted && !isReturned) {
    // What nobody has changed here follows what is published elsewhere.
    fill(words.filter(({ name }) => kept.words[name] !== kept.given[name]), kept.words);
    fill(hidden, kept.hidden);
  }
  const given = (isReturned && kept?.given) || valuesOf(words, 'defaultValue');
  const keep = (files) => write(key, { given, words: valuesOf(words), hidden: valuesOf(hidden), files });
  if (isReturned) keep();
  form.addEventListener('input', () => keep());
  form.addEventListener('submit', () => {
    const kept = read(key);
    // What has no words is known by its files.
    const chosen = words.some(({ value }) => value.trim()) ? [] : fields.flatMap(({ files }) => [...(files ?? [])]);
    const files = chosen.map(({ name, size }) => name + size);
    // After a step back some browsers fill in the words again, but neither the hidden fields nor the files.
    const isSame = JSON.stringify([kept?.words, kept?.files]) === JSON.stringify([valuesOf(words), files]);
    if (kept?.isAccepted && isSame) fill(hidden, kept.hidden);
    keep(files);
    write(SENT, key);
  });
}
`;
