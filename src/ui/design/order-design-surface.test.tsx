import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { BoardDocument } from '../../model/board/types';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { patchMainmap } from '../../model/records/map/mainmap-document';
import { DEFAULT_ORDER_DESIGNS, type OrderDesign } from '../../model/records/map/order-design';
import { boardOf } from '../../testing/boards';
import { show } from '../../testing/show';
import { closeNotices, noticeInSight, notices } from '../notices/notices';
import { OrderDesignSurface } from './order-design-surface';

const PICTURE = { id: 'p', name: 'p.gif', mime: 'image/gif', src: 'data:image/gif;base64,R0lGODlhAQABAAAAACw=' };
const PLAIN = boardOf('home', [], { assets: { p: PICTURE } });
const { inner } = DEFAULT_ORDER_DESIGNS;
const withDesign = (design: Partial<OrderDesign>): BoardDocument => ({
  ...PLAIN,
  mainmap: patchMainmap(undefined, { appearance: { inner: { ...inner, ...design } } }),
});
/** The project after the host has stored a background. */
const WITH_PICTURE = withDesign({ backgroundAssetId: 'p', backgroundCrop: DEFAULT_IMAGE_CROP });

test('changes are previewed until they are applied, and a new picture keeps them', async () => {
  const onApply = vi.fn();
  const surface = (board: BoardDocument) => (
    <OrderDesignSurface board={board} view="inner" aspect={0.5} onApply={onApply} />
  );
  const { update } = show(surface(PLAIN));
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await press('Nacht');
  expect(onApply).not.toHaveBeenCalled();
  update(surface(WITH_PICTURE));
  await press('Übernehmen');
  expect(onApply).toHaveBeenLastCalledWith(
    expect.objectContaining({ background: '#15191c', backgroundAssetId: 'p', backgroundCrop: DEFAULT_IMAGE_CROP }),
  );
  update(surface(withDesign({ backgroundAssetId: 'p', imageShade: 0.9 })));
  await press('Übernehmen');
  // Another window has changed the shade.
  expect(onApply).toHaveBeenLastCalledWith(expect.objectContaining({ background: '#15191c', imageShade: 0.9 }));
  await press('Salbei');
  await press('Übernehmen');
  expect(onApply).toHaveBeenLastCalledWith(expect.objectContaining({ background: '#f4ede2', backgroundAssetId: 'p' }));
  await press('Zurücksetzen');
  await press('Übernehmen');
  expect(onApply).toHaveBeenLastCalledWith(inner);
});

test('a design that was left without applying it can be brought back, an applied one isn’t offered', async () => {
  closeNotices(() => true);
  const onApply = vi.fn();
  const surface = (board: BoardDocument) => (
    <OrderDesignSurface board={board} view="inner" aspect={0.5} onApply={onApply} />
  );
  const { update } = show(surface(PLAIN));
  await page.getByRole('button', { name: 'Nacht', exact: true }).click();
  await page.getByRole('button', { name: 'Übernehmen', exact: true }).click();
  update(surface(withDesign(onApply.mock.lastCall![0])));
  update(null);
  expect(noticeInSight(notices.getState())).toBeUndefined();

  update(surface(PLAIN));
  await page.getByRole('button', { name: 'Salbei', exact: true }).click();
  update(null);
  noticeInSight(notices.getState())!.action!.run();
  expect(onApply).toHaveBeenLastCalledWith(expect.objectContaining({ background: '#f4ede2' }));
});
