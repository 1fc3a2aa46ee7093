import { useState } from 'react';
import type { BoardDocument } from '../../../model/board/types';
import type { DeviceApp } from '../../../model/map/device-app';
import { useLocale } from '../../../shell/language/locale';
import { Sheet } from '../../../ui/overlay/sheet';
import type { ProjectAccess } from '../../../ui/project-access';
import { useDeviceApps } from '../../effects/use-device-apps';
import { AppDepot } from './app-depot';
import { APP_DEPOT_TEXTS } from './app-depot-texts';
import './apps-sheet.css';

interface AppsSheetProps {
  root: BoardDocument;
  project: ProjectAccess;
  onClose(): void;
}

/** Adds apps of the device to the project, where no map is open. */
export function AppsSheet({ root, project, onClose }: AppsSheetProps) {
  const { p } = useLocale();
  const [apps, setApps] = useState<readonly DeviceApp[]>([]);
  useDeviceApps(setApps);
  return (
    <Sheet open long className="device-apps" onClose={onClose} title={p(APP_DEPOT_TEXTS.title)}>
      <AppDepot apps={apps} board={root} project={project} />
    </Sheet>
  );
}
