import { refuse } from '../../base/refuse';
import { readAddress } from '../../base/web-address';
import { ANDROID_ASSET_ORIGIN, SITE_ORIGIN } from '../../content/settings';
import { type DeviceApp, isDeviceApp } from '../../model/map/device-app';
import { hasNativeBridge } from './bridge';
import { requestDevice } from './request-device';

/** Installed apps by name; an empty list when the device doesn't respond. */
export async function listDeviceApps(): Promise<DeviceApp[]> {
  const { ok, data } = await requestDevice('device-apps');
  if (!ok || !Array.isArray(data)) return [];
  return data.filter(isDeviceApp).sort((a, b) => a.name.localeCompare(b.name));
}

export async function launchDeviceApp(packageName: string): Promise<void> {
  const { ok } = await requestDevice('device-launch', { package: packageName });
  if (!ok) refuse('app-unavailable');
}

/** The complete address of an external web site that the app may open, or nothing. Paths belong to our own site. */
export function checkExternalUrl(address: string): string | undefined {
  const url = readAddress(address, 'outside', SITE_ORIGIN);
  return url && url.host !== new URL(ANDROID_ASSET_ORIGIN).host ? url.href : undefined;
}

/** The position of the opened link, from which the app animates its web view. */
export interface WebsiteOrigin {
  sourceId?: string;
  /** In CSS pixels of the window. */
  sourceBox?: { x: number; y: number; width: number; height: number };
}

/** Returns whether the app shows the web site in a view of its own. If not, follow the link normally. */
export async function openWebsiteNatively(address: string, origin: WebsiteOrigin = {}): Promise<boolean> {
  const url = checkExternalUrl(address);
  if (!url || !hasNativeBridge()) return false;
  const { ok } = await requestDevice('website-open', {
    url,
    ...origin,
    viewport: { width: window.innerWidth, height: window.innerHeight },
    reducedMotion: window.matchMedia('(prefers-reduced-motion: reduce)').matches,
  });
  return ok;
}
