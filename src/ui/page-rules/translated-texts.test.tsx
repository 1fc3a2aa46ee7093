import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { outliveTranslators } from './translated-texts';

/** Replaces each text of the page, also later ones, as browsers do. */
function translate(): () => void {
  const replace = (node: Node) => {
    if (!(node instanceof Text)) node.childNodes.forEach(replace);
    else if (node.parentElement && !node.parentElement.closest('font')) {
      const translation = document.createElement('font');
      translation.appendChild(document.createElement('font')).textContent = node.data.toUpperCase();
      node.replaceWith(translation);
    }
  };
  const later = new MutationObserver((records) => {
    for (const { addedNodes } of records) addedNodes.forEach(replace);
  });
  replace(document.body);
  later.observe(document.body, { childList: true, subtree: true });
  return () => later.disconnect();
}

function Tasks() {
  const [count, setCount] = useState(1);
  return (
    <>
      <button type="button" onClick={() => setCount(count + 1)}>
        Weiter
      </button>
      <p>
        {count} offen
        {count === 2 && <b> und neu</b>}
        {count === 1 && ', erste'}
        {count < 4 && <i>.</i>}
      </p>
    </>
  );
}

test('texts change, come and go on a page that the browser translates', async () => {
  outliveTranslators();
  show(<Tasks />);
  const stop = translate();
  const line = page.getByRole('paragraph');
  for (const text of ['1 OFFEN, ERSTE.', '2 OFFEN UND NEU.', '3 OFFEN.', '4 OFFEN']) {
    await expect.element(line).toHaveTextContent(new RegExp(`^${text}$`));
    await page.getByRole('button').click();
  }
  stop();
});
