import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import '../../ui/styles/index.css';
import { rest } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { NoticeRegion } from '../../ui/notices/notice-region';
import type { BackAction } from '../../ui/overlay/back-action';
import { DEFAULT_LEGAL_ORDER } from './legal-case';
import { LegalRelationMap, type LegalRelationMapProps } from './relation-map';

const SCOPE = '["board","module"]';
const KEY = `korvo:juvra-order:v1:${SCOPE}`;
const OWED = {
  ...DEFAULT_LEGAL_ORDER,
  relationship: 'purchase',
  offer: true,
  acceptance: true,
  views: { payment: { status: 'missing' } },
};
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null');

beforeEach(() => localStorage.clear());

const showMap = (props: Partial<LegalRelationMapProps> = {}) =>
  show(
    <div className="k k-place" data-plane="order" style={{ position: 'fixed', inset: 0 }}>
      <LegalRelationMap scope={SCOPE} storedAt={KEY} {...props} />
    </div>,
  );

const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

test('a preview leaves the case alone', () => {
  localStorage.setItem(KEY, JSON.stringify(OWED));
  const read = vi.spyOn(Storage.prototype, 'getItem');
  const { place } = showMap({ preview: true });
  expect(read).not.toHaveBeenCalled();
  read.mockRestore();
  expect(place.querySelectorAll('button:enabled, [data-juvra-duty]')).toHaveLength(0);
  expect(stored()).toEqual(OWED);
});

test('a stored case shows at once, and is stored as it was understood', () => {
  localStorage.setItem(KEY, JSON.stringify({ ...OWED, relationship: 'marriage' }));
  showMap();
  expect(stored()).toEqual(DEFAULT_LEGAL_ORDER);
});

test('one person can’t stand on both sides', async () => {
  const anna = { key: '["board","anna"]', title: 'Anna', type: 'person' } as const;
  showMap({ participants: [anna] });
  await press('Erste Partei');
  await press('Anna');
  expect(stored().parties.seller).toEqual({ type: 'person', key: anna.key });
  await press('Zweite Partei');
  await expect.element(page.getByRole('button', { name: 'Organisation' })).toBeVisible();
  expect(page.getByRole('button', { name: 'Anna' }).elements()).toHaveLength(1);
});

test('an archived person is no longer offered, but keeps the name as a party', async () => {
  const archived = (name: string) =>
    ({ key: `["board","${name}"]`, title: name, type: 'person', isArchived: true }) as const;
  const seller = { type: 'person', key: '["board","Anna"]' };
  localStorage.setItem(KEY, JSON.stringify({ ...DEFAULT_LEGAL_ORDER, parties: { seller } }));
  showMap({ participants: [archived('Anna'), archived('Ben')] });
  await press('Anna');
  await expect.element(page.getByRole('button', { name: 'Organisation' })).toBeVisible();
  expect(page.getByRole('button', { name: 'Anna' }).elements()).toHaveLength(2);
  expect(page.getByRole('button', { name: 'Ben' }).elements()).toHaveLength(0);
});

test('a party that a former version has named by its board keeps its name and the case', async () => {
  const seller = { type: 'person', key: '["board","anna"]' };
  localStorage.setItem(KEY, JSON.stringify({ ...OWED, parties: { seller } }));
  showMap({ participants: [{ key: '["root","anna"]', title: 'Anna', type: 'person' }] });
  await press('Anna Verkäufer');
  await press('Anna');
  expect(stored().acceptance).toBe(true);
});

test('another party begins the case anew, and the former one can be brought back', async () => {
  document.documentElement.lang = 'de';
  localStorage.setItem(KEY, JSON.stringify(OWED));
  show(<NoticeRegion />);
  showMap();
  const former = stored();
  await press('Verkäufer');
  await press('Organisation');
  expect(stored()).toMatchObject({ offer: false, parties: { seller: { type: 'organisation' } } });
  await press('Rückgängig');
  expect(stored()).toEqual(former);
  expect(document.querySelector('[data-purchase-formed]')).not.toBeNull();
});

test('a step back or its button closes the tray; the next step back belongs to the host, and the focus returns', async () => {
  localStorage.setItem(KEY, JSON.stringify({ ...OWED, stage: 'duties' }));
  const slot = { current: null as BackAction | null };
  const { place } = showMap({ backActionRef: slot });
  const duty = place.querySelector<HTMLElement>('[data-juvra-duty="payment"]')!;
  expect(slot.current).toBeNull();

  duty.focus();
  await userEvent.keyboard('{Shift>}{Enter}{/Shift}');
  expect(place.querySelector('.jvo-map-tray')?.textContent).toContain('§ 362 BGB');
  expect(slot.current!()).toBe(true);
  await vi.waitFor(() => {
    expect(document.activeElement).toBe(duty);
    expect(slot.current).toBeNull();
    expect(place.querySelector('.jvo-map-tray')).toBeNull();
  });

  const isClosed = () => vi.waitFor(() => expect(place.querySelector('.jvo-map-tray')).toBeNull());
  await press('Pflichten § 433 BGB');
  await press('Schließen');
  await isClosed();

  await press('Pflichten § 433 BGB');
  await rest();
  history.back();
  await isClosed();
});

test('the law behind a missing payment names the defence only while the thing is owed too', async () => {
  localStorage.setItem(KEY, JSON.stringify({ ...OWED, stage: 'duties' }));
  const { place } = showMap();
  const norms = () => Array.from(place.querySelectorAll('.jvo-map-tray a'), (link) => link.textContent);
  await press('Zahlung Fehlt');
  await press('Recht');
  expect(norms()).toEqual(['§ 320 BGB', '§ 433 Abs. 2 BGB']);
  await press('Übergabe');
  await press('Korrektur');
  await press('Leistung erfassen');
  await press('Zahlung Fehlt');
  await press('Recht');
  expect(norms()).toEqual(['§ 433 Abs. 2 BGB']);
});
