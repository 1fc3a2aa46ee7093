import { expect, test } from 'vitest';
import { show } from '../../testing/show';
import { CivilCodeLink } from './civil-code-link';
import { updateDutyView } from './duties';
import type { LegalOrderState } from './legal-case';
import { LegalOrderImage } from './legal-order-image';
import { resetLegalCase } from './reset-legal-case';

test('the state is shown as a court, and norms lead to their text', async () => {
  const { place } = show(
    <>
      <LegalOrderImage image="state" />
      <CivilCodeLink section={433} />
      <CivilCodeLink section={280} paragraph={1} />
    </>,
  );
  const picture = place.querySelector('img')!;
  expect(picture.src).toMatch(/\/juvra-order\/court\.webp\?v=2$/);
  const links = [...place.querySelectorAll('a')].map(({ textContent, pathname, rel }) => [textContent, pathname, rel]);
  expect(links).toEqual([
    ['§ 433 BGB', '/bgb/__433.html', 'noopener noreferrer'],
    ['§ 280 Abs. 1 BGB', '/bgb/__280.html', 'noopener noreferrer'],
  ]);
});

test('a case begins anew with its parties', () => {
  const parties = { seller: { type: 'person', key: '["board","anna"]' }, buyer: { type: 'state' } } as const;
  const running: LegalOrderState = {
    parties,
    relationship: 'purchase',
    stage: 'duties',
    offer: true,
    acceptance: true,
    views: updateDutyView({}, 'payment', { status: 'missing' }),
  };
  expect(resetLegalCase(running)).toEqual({
    parties,
    relationship: null,
    stage: 'contract',
    offer: false,
    acceptance: false,
    views: {},
  });
});
