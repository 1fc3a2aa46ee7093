import { Component, type ReactNode } from 'react';
import { localizedText } from '../base/languages';
import { LandscapePicture } from './landscape-picture';
import { useLocale } from './language/locale';

interface RecoveryBoundaryProps {
  children: ReactNode;
  brand?: string;
}

/** Catches errors of all screens and offers to reload the page. Stored data isn't affected. */
export class RecoveryBoundary extends Component<RecoveryBoundaryProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    const { children, brand = 'Korvo Ruv' } = this.props;
    return this.state.failed ? <RestartScreen brand={brand} /> : children;
  }
}

const HEADING = localizedText(
  'Die Ansicht braucht einen Neustart.',
  'This view needs a restart.',
  'Cette vue doit redémarrer.',
  'يحتاج العرض إلى إعادة التشغيل.',
  'Bu görünüm yeniden açılmalı.',
  'Esta vista necesita reiniciarse.',
);

const EXPLANATION = localizedText(
  'Deine gespeicherten Projekte bleiben erhalten. Öffne die letzte gesicherte Fassung erneut.',
  'Your saved projects remain intact. Reopen the last saved version.',
  'Tes projets enregistrés sont conservés. Rouvre la dernière version sauvegardée.',
  'تبقى مشاريعك المحفوظة سليمة. افتح آخر نسخة محفوظة.',
  'Kaydedilmiş projelerin korunur. Son kayıtlı sürümü yeniden aç.',
  'Tus proyectos guardados se conservan. Abre la última versión guardada.',
);

const REOPEN = localizedText(
  'Gesicherte Arbeit öffnen',
  'Open saved work',
  'Ouvrir le travail sauvegardé',
  'افتح العمل المحفوظ',
  'Kayıtlı çalışmayı aç',
  'Abrir trabajo guardado',
);

function RestartScreen({ brand }: { brand: string }) {
  const { p } = useLocale();
  return (
    <div className="k k-place" data-plane="atlas">
      <LandscapePicture plane="atlas" />
      <main className="k-gate vx-recovery">
        <p className="brand">
          {brand}
          <span className="k-broken" aria-hidden="true">
            <i />
          </span>
        </p>
        <div className="card" role="alert">
          <h1 className="k-h">{p(HEADING)}</h1>
          <p>{p(EXPLANATION)}</p>
          <button type="button" className="k-button main" onClick={() => location.reload()}>
            {p(REOPEN)} <span data-turn>→</span>
          </button>
        </div>
      </main>
    </div>
  );
}
