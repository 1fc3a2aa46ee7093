import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { dropFile } from '../../testing/drop-file';
import { show } from '../../testing/show';
import { refuseStrayFiles } from '../../ui/files/stray-files';
import { UploadButton } from './upload-button';

test('files can be dropped anywhere on a page with an upload button, and never replace the app', async () => {
  const life = new AbortController();
  refuseStrayFiles(life.signal);
  const takeFiles = vi.fn(async () => {});
  const intake = { takeFiles, pickFiles: async () => {}, isImporting: false };
  const { update } = show(<UploadButton kind="media" {...intake} />);
  await expect.element(page.getByRole('button')).toBeVisible();
  expect(dropFile(document.body)).toBe(true);
  expect(takeFiles.mock.calls).toEqual([[[expect.objectContaining({ name: 'Brief.txt' })], 'media', undefined]]);

  // Under a sheet the button can't be pressed either.
  update(
    <div inert>
      <UploadButton kind="media" {...intake} />
    </div>,
  );
  expect(dropFile(document.body)).toBe(true);
  update(null);
  expect(dropFile(document.body)).toBe(true);
  expect(takeFiles).toHaveBeenCalledTimes(1);
  life.abort();
});
