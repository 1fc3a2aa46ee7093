import { ICON_PATHS } from '../../../src/content/drawings/icon-paths';

/**
 * Shows what was chosen and what can't be sent before the form goes out, since no page can give back files. Without this
 * script the browser's own file buttons stand there, and the server refuses the same with the same sentences.
 *
 * - The first field that is missing or can't be right says so itself, in place of the browser's bubble.
 * - A text that is too long stays whole, and the field says by how much.
 * - Chosen pictures look as they will be published, PDFs have the names that readers will see, and each can be taken out.
 * - In long forms the Enter key leads to the next field, since nobody means to publish a heading alone. It ticks a box,
 *   where browsers would send the form. With Ctrl it sends a long text, as in the app.
 */
export const FIELDS_SCRIPT = `
const page = document.body.dataset;
page.scripted = '';
const tell = (field, sentence) => {
  const place = field.closest('.k-field, label');
  const known = place.querySelector(':scope > small[role]');
  place.toggleAttribute('data-wrong', sentence !== '');
  if (known?.textContent === sentence) return;
  known?.remove();
  if (!sentence) return;
  const line = document.createElement('small');
  line.setAttribute('role', 'alert');
  line.textContent = sentence;
  place.append(line);
};

const adviceFor = ({ validity, minLength }) => {
  if (validity.valueMissing) return page.missing;
  return validity.typeMismatch ? page.email : page.short.replace('{limit}', minLength);
};
const showWrong = (field) => {
  field.closest('.k-field, label').scrollIntoView({ block: 'center' });
  field.focus({ preventScroll: true });
};
addEventListener('invalid', (event) => {
  event.preventDefault();
  const field = event.target;
  if (field.form.querySelector(':is(input, select, textarea):invalid') !== field) return;
  tell(field, adviceFor(field));
  showWrong(field);
}, true);
// Before the field measures what was typed
addEventListener('input', ({ target }) => tell(target, ''), true);

const measure = (field) => {
  const excess = field.value.length - field.dataset.most;
  tell(field, excess > 0 ? page.long.replace('{count}', excess.toLocaleString(document.documentElement.lang)) : '');
};
const written = document.querySelectorAll('[data-most]');
for (const field of written) field.addEventListener('input', () => measure(field));

const faultOf = (files, { heic, type, size, largest }) => {
  if (files.some(({ name }) => /[.]hei[cf]$/i.test(name))) return heic;
  if (files.some((file) => !/^(image[/]|application[/]pdf$)/.test(file.type))) return type;
  return files.reduce((sum, file) => sum + file.size, 0) > largest ? size : '';
};
let removed = -Infinity;
for (const input of document.querySelectorAll('[type="file"]')) {
  const list = input.closest('.k-field').querySelector('ul');
  let chosen = [];
  const choose = (files) => {
    const data = new DataTransfer();
    for (const file of files) data.items.add(file);
    input.files = data.files;
    chosen = files;
    list.replaceChildren(...files.map(drawFile));
    tell(input, faultOf(files, input.dataset));
  };
  const drawFile = (file) => {
    const item = document.createElement('li');
    const name = document.createElement('b');
    name.textContent = file.name.replace(/[.][^.]*$/, '');
    name.dir = 'auto';
    item.append(name);
    if (file.type === 'application/pdf') item.insertAdjacentHTML('afterbegin', '<svg class="k-motif" viewBox="0 0 48 48" aria-hidden="true">${ICON_PATHS.book}</svg>');
    if (file.type.startsWith('image/')) {
      const picture = new Image();
      picture.alt = '';
      picture.onload = () => { URL.revokeObjectURL(picture.src); name.remove(); };
      picture.onerror = () => picture.remove();
      picture.src = URL.createObjectURL(file);
      item.append(picture);
    }
    const button = document.createElement('button');
    button.type = 'button';
    button.className = 'k-tool';
    button.ariaLabel = input.dataset.remove + ': ' + file.name;
    button.innerHTML = '<svg class="k-motif" viewBox="0 0 48 48" aria-hidden="true">${ICON_PATHS.close}</svg>';
    button.onclick = ({ timeStamp }) => {
      // The second press of a double tap would take out the next one.
      if (timeStamp - removed < 700) return;
      removed = timeStamp;
      choose(chosen.filter((other) => other !== file));
      input.focus();
    };
    item.append(button);
    return item;
  };
  const isSame = (one) => (other) => ['name', 'size', 'lastModified'].every((key) => one[key] === other[key]);
  // A picker that is closed without a choice empties the field in some browsers.
  input.addEventListener('change', () => {
    const added = [...input.files].filter((file) => !chosen.some(isSame(file)));
    const isFocused = document.activeElement === input;
    choose(input.multiple || added.length === 0 ? [...chosen, ...added] : added);
    // A chosen cover takes the place of the field.
    if (isFocused && !input.offsetParent) list.querySelector('button').focus();
  });
  // After a step back the browser may have kept the files.
  addEventListener('pageshow', () => input.files.length > 0 && chosen.length === 0 && choose([...input.files]));
}

addEventListener('submit', (event) => {
  const fields = [...event.target.elements];
  for (const field of fields) if (field.dataset.most && field.value) measure(field);
  const wrong = fields.find((field) => field.closest('[data-wrong]'));
  if (!wrong) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  showWrong(wrong);
}, true);

let isHandled = false;
addEventListener('keydown', (event) => {
  // 229 is a key that the keyboard has used itself, to take a suggested word.
  if (event.key !== 'Enter' || event.keyCode === 229) return;
  const { target, repeat, ctrlKey, metaKey } = event;
  if (repeat && isHandled) return event.preventDefault();
  if ((ctrlKey || metaKey) && !repeat && target.matches('textarea')) {
    return target.form.querySelector('button:enabled:not([type])').click();
  }
  const isBox = target.matches('[type="checkbox"]');
  isHandled = isBox || target.matches('[enterkeyhint="next"]');
  if (!isHandled) return;
  event.preventDefault();
  if (isBox) return target.click();
  const fields = [...target.form.elements].filter((field) => field.offsetParent && !field.disabled);
  fields[fields.indexOf(target) + 1].focus();
});
`;
