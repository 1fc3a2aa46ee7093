import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import './line.css';
import { DEFAULT_ELEMENT_PRESENTATION } from '../../model/records/element-presentation';
import { element } from '../../testing/boards';
import { show } from '../../testing/show';
import { LineWebsiteView } from './line-website';

test('the buttons of an element follow its page, also when a text is longer than that', () => {
  const section = { kind: 'text', title: '', x: 0, y: 50, width: 100 } as const;
  const sections = [
    { ...section, id: 'long', body: 'Am Zaun wächst Salat.\n'.repeat(80) },
    { ...section, id: 'short', body: 'Daneben' },
  ];
  const lineWebsite = { screens: 1, background: '#101418', sections };
  const node = element('garden', { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, lineWebsite } });
  const { place } = show(
    <div className="vx-mm-function-card" style={{ height: 400 }}>
      <LineWebsiteView node={node}>
        <button type="button">Bearbeiten</button>
      </LineWebsiteView>
    </div>,
  );
  const [long, short] = [...place.querySelectorAll('.vx-line-page > div')].map((box) => box.getBoundingClientRect());
  expect(page.getByRole('button').element().getBoundingClientRect().top).toBeGreaterThanOrEqual(long!.bottom);
  expect(short!.top).toBe(long!.top);
});
