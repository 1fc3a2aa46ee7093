import { useEffect, useEffectEvent } from 'react';
import type { DeviceApp } from '../../model/map/device-app';
import { listDeviceApps } from '../../shell/native/device';

/** Hands over the apps of the device, also those that were installed while the page was in the background. */
export function useDeviceApps(onApps: (apps: readonly DeviceApp[]) => void): void {
  const report = useEffectEvent(onApps);
  useEffect(() => {
    let isShown = true;
    const load = () => {
      void listDeviceApps().then((apps) => {
        if (isShown && apps.length > 0) report(apps);
      });
    };
    load();
    window.addEventListener('focus', load);
    return () => {
      isShown = false;
      window.removeEventListener('focus', load);
    };
  }, []);
}
