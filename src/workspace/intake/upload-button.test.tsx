import { flushSync } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { listUploads } from '../../model/collection/top-level-elements';
import { boardOf } from '../../testing/boards';
import { dropFile } from '../../testing/drop-file';
import { show } from '../../testing/show';
import { studioFor } from '../../testing/studio-for';
import { refuseStrayFiles } from '../../ui/page-rules/stray-files';
import type { ProjectAccess } from '../../ui/project-access';
import { UploadButton } from './upload-button';
import { useFileIntake } from './use-file-intake';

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

const Page = (project: ProjectAccess) => <UploadButton {...useFileIntake(project)} />;

test('files that are dropped while others are read are added, too', async () => {
  const studio = studioFor(boardOf('garden', []));
  studio.show((project) => <Page {...project} />);
  const button = page.getByRole('button', { name: 'Dateien hochladen' });
  await expect.element(button).toBeVisible();
  flushSync(() => void dropFile(document.body, 'Brief.txt'));
  expect(button.element().ariaDisabled).toBe('true');
  dropFile(document.body, 'Antwort.txt');
  await vi.waitFor(() =>
    expect(
      listUploads(studio.getRoot())
        .map(({ title }) => title)
        .toSorted(),
    ).toEqual(['Antwort.txt', 'Brief.txt']),
  );
});
