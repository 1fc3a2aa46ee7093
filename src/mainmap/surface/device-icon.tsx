import { useState } from 'react';
import { MotifIcon } from '../../ui/icons/motif-icon';

/** The icon of an app of the device, or a drawing where the device doesn't give one. */
export function DeviceIcon({ src }: { src: string }) {
  const [broken, setBroken] = useState('');
  if (broken === src) return <MotifIcon name="apps" />;
  return <img className="vx-device-icon" src={src} alt="" draggable={false} onError={() => setBroken(src)} />;
}
