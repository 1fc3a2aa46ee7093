/*
 * Checks in a browser that printing unfolds an article and that its folds close again afterwards.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { setPrinted } from '../../ui/use-printed';
import { KnowledgeArticle } from './knowledge-article';

test.each(['ruv', 'korvo', 'bib', 'systems'])(
  'on paper the article about %s is whole, and folded again afterwards',
  async (name) => {
    const { place } = show(<KnowledgeArticle sourceId={`public-website-${name}`} url={undefined} />);
    const folds = () => [...place.querySelectorAll('details')];
    // The body loads lazily, so this waits for the first fold, whose details element has the role
    // group. Without it the list could be empty, and every would pass.
    await expect.element(page.getByRole('group').first()).toBeVisible();
    expect(folds().every(({ open }) => !open)).toBe(true);
    setPrinted(document.body);
    expect(folds().every((fold) => fold.querySelector('p')?.checkVisibility())).toBe(true);
    setPrinted(undefined);
    expect(folds().every(({ open }) => !open)).toBe(true);
  },
);
