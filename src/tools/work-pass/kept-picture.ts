import type { ToolAsset } from '../../model/tool-records/tool-result';

// The picture of a pass that isn't saved yet would fill the store of the forms, so it has a place of its own: one entry,
// named by the pass. Where the browser has no such store, the picture has to be chosen again after a reload.
const STORE = 'korvo-work-pass';
const addressOf = (passId: string) => `/work-pass/${passId}`;

export async function keepPicture(passId: string, picture: ToolAsset): Promise<void> {
  await forgetPicture();
  const store = await openStore();
  await store?.put(addressOf(passId), new Response(JSON.stringify(picture))).catch(() => {});
}

export async function keptPicture(passId: string): Promise<ToolAsset | undefined> {
  const store = await openStore();
  const entry = await store?.match(addressOf(passId)).catch(() => undefined);
  return entry?.json() as Promise<ToolAsset> | undefined;
}

export async function forgetPicture(): Promise<void> {
  await globalThis.caches?.delete(STORE).catch(() => {});
}

const openStore = async () => globalThis.caches?.open(STORE).catch(() => undefined);
