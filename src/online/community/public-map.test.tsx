import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { boardOf, element } from '../../testing/boards';
import { show } from '../../testing/show';
import { PublicMapSection } from './public-map-section';

test('before publishing, people see the texts and the contents of orders that go along', async () => {
  vi.spyOn(window, 'fetch').mockResolvedValue(Response.json({ authenticated: false, termsAccepted: false }));
  const family = boardOf('family', [element('Oma', { body: 'nur für mich' })]);
  const map = boardOf('map', [element('Familie', { submapId: 'family' }), element('Rose')], { maps: [family] });
  show(<PublicMapSection board={map} onOpenPage={() => {}} />);
  const shown = page.getByRole('region', { name: 'Öffentliche Elemente' });
  await expect.element(shown.getByRole('listitem').first()).toHaveTextContent('FamilieOmanur für mich');
});
