/*
 * Plays a film or a sound with a small set of controls of its own, and keeps the state in step
 * with the media element through its events. The source first becomes an address; an effect then
 * sets it on the element and starts `followPage`, and its cleanup undoes both. Once the metadata
 * is there, `findStart` seeks to the requested or remembered second. `play` and `seek` act on the
 * element, and the controls show what its events report back.
 */
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { type Locale, textForLocale } from '../../base/languages';
import { resolveAssetUrl } from '../../shell/files/assets';
import { readStoredJson, writeStoredJson } from '../../shell/stored';
import { RangeInput } from '../fields/range-input';
import { useFileAddress } from '../files/file-address';
import { IconButton } from '../icons/icon';
import { cardControl } from './card-control';
import { PLAYER_LABELS } from './player-labels';

interface MediaPlayerProps {
  kind: 'video' | 'audio';
  /** A path, an address or the data of a file, however large. */
  source: string;
  label: string;
  /** The picture of a film before it plays. */
  poster?: string;
  locale: Locale;
  controls: boolean;
  loop?: boolean;
  /** Storage key of the playing position, to resume there next time. */
  memory?: string;
  /** The second at which it starts, instead of the stored position. */
  startAt?: number;
  style?: CSSProperties;
}

/** A player that pauses when it isn't visible and frees its file when unmounted. */
export function MediaPlayer(props: MediaPlayerProps) {
  const { kind: Media, source, label, poster = '', locale, controls, loop, memory, startAt, style } = props;
  const media = useRef<HTMLVideoElement>(null);
  const address = useFileAddress(source);
  const picture = useFileAddress(poster);
  const [isPlaying, setIsPlaying] = useState(false);
  const [time, setTime] = useState({ position: 0, duration: 0 });
  // Holds the source that failed rather than a flag, so another `source` is tried without a reset.
  const [failed, setFailed] = useState<string>();
  const isVideo = Media === 'video';
  const labelOf = (key: keyof typeof PLAYER_LABELS) => textForLocale(PLAYER_LABELS[key], locale);

  // Does nothing until there is an address, and runs again when it changes. The `src` is set here
  // instead of in the markup, so that the cleanup can take it away again.
  useEffect(() => {
    const player = media.current;
    if (!player || !address) return;
    player.src = resolveAssetUrl(address);
    const stopFollowing = followPage(player);
    return () => {
      stopFollowing();
      player.pause();
      player.removeAttribute('src');
      // Removing the attribute alone doesn't unload the file; `load()` makes the element drop it.
      player.load();
    };
  }, [address]);

  const readTime = () => {
    // The duration is NaN before the metadata is there and infinite for some recordings. Both are
    // skipped, so the last finite values stay and the slider gets a usable maximum.
    const { currentTime: position = 0, duration = 0 } = media.current ?? {};
    if (Number.isFinite(duration)) setTime({ position, duration });
  };
  // Reads the time back at once, so the slider follows without waiting for the next `timeupdate`.
  const seek = (position: number) => {
    if (media.current) media.current.currentTime = position;
    readTime();
  };
  // Leaves `isPlaying` to `onPlay` and `onPause`, so that it's also right when `followPage` or the
  // browser pauses the player.
  const play = () => {
    if (isPlaying) media.current?.pause();
    // An error is shown by `onError`.
    else media.current?.play().catch(() => {});
  };

  if (failed === source) {
    return (
      <p className="k-trouble" style={style}>
        {labelOf('failed')}
      </p>
    );
  }
  return (
    <div className={`vx-player vx-player-${Media}`} {...(controls && cardControl)}>
      <Media
        ref={media}
        aria-label={label}
        className={isVideo ? 'vx-media' : undefined}
        style={style}
        playsInline={isVideo || undefined}
        {...(isVideo && picture && { poster: resolveAssetUrl(picture) })}
        preload={isVideo || isOnDevice(address) ? 'metadata' : 'none'}
        loop={loop}
        onError={({ currentTarget }) => currentTarget.error && setFailed(source)}
        onPlay={() => setIsPlaying(true)}
        onPause={() => setIsPlaying(false)}
        onLoadedMetadata={({ currentTarget }) =>
          findStart(currentTarget, startAt ?? (memory ? readStoredJson(memory, 0) : 0))
        }
        onDurationChange={readTime}
        onTimeUpdate={({ currentTarget }) => {
          readTime();
          // Stored in seconds, as `onLoadedMetadata` reads it back. Players without a key begin at
          // `startAt` or at 0.
          if (memory) writeStoredJson(memory, currentTarget.currentTime);
        }}
      />
      {controls && (
        <div className={isVideo ? 'k-player' : 'k-player in'}>
          <IconButton
            name={isPlaying ? 'pause' : 'play'}
            label={labelOf(isPlaying ? 'pause' : 'play')}
            onClick={play}
          />
          <RangeInput
            aria-label={labelOf('position')}
            aria-valuetext={clockText(time.position)}
            min={0}
            max={time.duration}
            step={0.1}
            value={time.position}
            disabled={time.duration === 0}
            onChange={seek}
          />
          <span className="k-num">
            {time.duration > 0 && clockText(isPlaying ? time.position : Math.round(time.duration))}
          </span>
          {isVideo && document.fullscreenEnabled && (
            <IconButton
              className="whole"
              name="fullscreen"
              label={labelOf('fullscreen')}
              onClick={() => media.current?.requestFullscreen().catch(() => {})}
            />
          )}
        </div>
      )}
    </div>
  );
}

/**
 * Blob and data addresses need no network, so even a sound may load its metadata ahead. Other
 * sounds ask the browser to wait until they are played.
 */
const isOnDevice = (source = '') => /^(blob|data):/.test(source);

/** Seeks to the stored position. The duration of some recordings is only known after seeking to the end. */
function findStart(player: HTMLMediaElement, position: number): void {
  // A position at or past the end starts over: 90 in a recording of 60 seconds gives 0, while 45
  // is kept.
  const goToStart = () => {
    player.currentTime = position > 0 && position < player.duration ? position : 0;
  };
  if (player.duration !== Number.POSITIVE_INFINITY) {
    if (position !== 0) goToStart();
  } else if (player.paused) {
    // The listener is added before the seek that triggers it. Jumping far past the end makes the
    // browser find the real duration, and the resulting event goes back to the start. With `once`,
    // later changes don't move the position again. A player that already runs is left alone, as
    // the jump would interrupt it.
    player.addEventListener('durationchange', goToStart, { once: true });
    player.currentTime = Number.MAX_SAFE_INTEGER;
  }
}

/**
 * Rounds down to whole seconds: 75.9 becomes 75 and reads `1:15`, and 5 reads `0:05`. Hours aren't
 * split off, so 3600 reads `60:00`.
 */
const clockText = (seconds: number) => {
  const whole = Math.floor(seconds);
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
};

/** Pauses when the player leaves the view or the page is hidden. In full screen the browser's own controls are used. */
function followPage(player: HTMLMediaElement): () => void {
  const abort = new AbortController();
  const { signal } = abort;
  // One call can bring several changes, of which the last is the current one. Coming back into
  // view doesn't resume playing.
  const seen = new IntersectionObserver((entries) => {
    if (!entries.at(-1)?.isIntersecting) player.pause();
  });
  // Audio elements without controls have no box of their own.
  if (player.parentElement) seen.observe(player.parentElement);
  document.addEventListener('visibilitychange', () => document.hidden && player.pause(), { signal });
  player.addEventListener(
    'fullscreenchange',
    () => {
      player.controls = document.fullscreenElement === player;
    },
    { signal },
  );
  // The signal removes both listeners; the observer isn't tied to it and needs a call of its own.
  return () => {
    abort.abort();
    seen.disconnect();
  };
}
