import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../testing/show';
import { refuseStrayFiles } from '../../ui/files/stray-files';
import { UploadButton } from './upload-button';

/** Returns whether the page took care of the file. Otherwise the browser shows it in place of the app. */
function drop(target: Element): boolean {
  const dataTransfer = new DataTransfer();
  dataTransfer.items.add(new File(['Liebe Mutter'], 'Brief.txt'));
  const drag = (type: string) =>
    !target.dispatchEvent(new DragEvent(type, { dataTransfer, bubbles: true, cancelable: true }));
  return drag('dragover') && drag('drop');
}

test('files can be dropped anywhere on a page with an upload button, and never replace the app', async () => {
  const life = new AbortController();
  refuseStrayFiles(life.signal);
  const takeFiles = vi.fn(async () => {});
  const intake = { takeFiles, pickFiles: async () => {}, isImporting: false };
  const { update } = show(<UploadButton kind="media" {...intake} />);
  await expect.element(page.getByRole('button')).toBeVisible();
  expect(drop(document.body)).toBe(true);
  expect(takeFiles.mock.calls).toEqual([[[expect.objectContaining({ name: 'Brief.txt' })], 'media', undefined]]);

  // Under a sheet the button can't be pressed either.
  update(
    <div inert>
      <UploadButton kind="media" {...intake} />
    </div>,
  );
  expect(drop(document.body)).toBe(true);
  update(null);
  expect(drop(document.body)).toBe(true);
  expect(takeFiles).toHaveBeenCalledTimes(1);
  life.abort();
});
