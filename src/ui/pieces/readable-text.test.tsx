import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { NoticeRegion } from '../notices/notice-region';
import { showNotice } from '../notices/notices';
import '../styles/index.css';
import { ReadableText } from './readable-text';
import { Row } from './row';

/** On which side of its words the mark at their end stands. */
function sideOfEnd(words: string): 'left' | 'right' {
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const letter = document.createRange();
  const leftOf = (node: Node, at: number) => {
    letter.setStart(node, at);
    letter.setEnd(node, at + 1);
    return letter.getBoundingClientRect().left;
  };
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    const start = node.data.indexOf(words);
    if (start >= 0) return leftOf(node, start + words.length - 1) < leftOf(node, start) ? 'left' : 'right';
  }
  throw new Error(`"${words}" isn't shown`);
}

test.each(['ltr', 'rtl'])('German and Arabic keep their own order beside each other on a page from %s', async (dir) => {
  show(
    <div className="k" dir={dir}>
      <ReadableText text={'Mehl und Salz!\nالماء والخميرة!\n\nالخبز!\nUnd backen!'} />
      <ul className="k-list">
        <Row title="Ofen" note="Küche! · المطبخ!" />
      </ul>
      <NoticeRegion />
    </div>,
  );
  showNotice({ text: 'تم · Brot kaufen! · اشتر السمن!' });
  await expect.element(page.getByText('Brot kaufen!')).toBeVisible();
  for (const words of ['Mehl und Salz!', 'Und backen!', 'Küche!', 'Brot kaufen!'])
    expect(sideOfEnd(words)).toBe('right');
  for (const words of ['الماء والخميرة!', 'الخبز!', 'المطبخ!', 'اشتر السمن!']) expect(sideOfEnd(words)).toBe('left');
});
