import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { type Locale, textForLocale } from '../../base/languages';
import { PLAYER_LABELS } from '../../content/player-labels';
import { RangeInput } from '../fields/range-input';
import { IconButton } from '../icons/icon';
import { cardControl } from './card-control';

interface MediaPlayerProps {
  kind: 'video' | 'audio';
  /** Nothing until the file is ready. */
  source: string | undefined;
  label: string;
  locale: Locale;
  controls: boolean;
  loop?: boolean;
  style?: CSSProperties;
}

/** Plays only where somebody sees it, and lets go of its file when it closes. */
export function MediaPlayer({ kind: Media, source, label, locale, controls, loop, style }: MediaPlayerProps) {
  const media = useRef<HTMLVideoElement>(null);
  const [isPlaying, setIsPlaying] = useState(false);
  const [time, setTime] = useState({ position: 0, duration: 0 });
  const isVideo = Media === 'video';
  const say = (key: keyof typeof PLAYER_LABELS) => textForLocale(PLAYER_LABELS[key], locale);

  useEffect(() => {
    const player = media.current;
    if (!player || !source) return;
    player.src = source;
    const stopFollowing = followPage(player);
    return () => {
      stopFollowing();
      player.pause();
      player.removeAttribute('src');
      player.load();
    };
  }, [source]);

  const readTime = () => {
    const { currentTime: position = 0, duration = 0 } = media.current ?? {};
    if (Number.isFinite(duration)) setTime({ position, duration });
  };
  const seek = (position: number) => {
    if (media.current) media.current.currentTime = position;
    readTime();
  };
  const play = () => {
    if (isPlaying) media.current?.pause();
    // A file that can't be played stays still.
    else media.current?.play().catch(() => {});
  };

  return (
    <div className={`vx-player vx-player-${Media}`}>
      <Media
        ref={media}
        aria-label={label}
        className={isVideo ? 'vx-media' : undefined}
        style={style}
        playsInline={isVideo || undefined}
        preload={isVideo || isOnDevice(source) ? 'metadata' : 'none'}
        loop={loop}
        onPlay={() => setIsPlaying(true)}
        onPause={() => setIsPlaying(false)}
        onLoadedMetadata={({ currentTarget }) => findEnd(currentTarget)}
        onDurationChange={readTime}
        onTimeUpdate={readTime}
      />
      {controls && (
        <div className={isVideo ? 'k-player' : 'k-player in'} {...cardControl}>
          <IconButton name={isPlaying ? 'pause' : 'play'} label={say(isPlaying ? 'pause' : 'play')} onClick={play} />
          <RangeInput
            aria-label={say('position')}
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
              label={say('fullscreen')}
              onClick={() => media.current?.requestFullscreen().catch(() => {})}
            />
          )}
        </div>
      )}
    </div>
  );
}

const isOnDevice = (source = '') => /^(blob|data):/.test(source);

/** Recordings only know how long they are once somebody has looked for their end. */
function findEnd(player: HTMLMediaElement): void {
  if (player.duration !== Number.POSITIVE_INFINITY || !player.paused) return;
  const goBack = () => {
    player.currentTime = 0;
  };
  player.addEventListener('durationchange', goBack, { once: true });
  player.currentTime = Number.MAX_SAFE_INTEGER;
}

const clockText = (seconds: number) => {
  const whole = Math.floor(seconds);
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
};

/** Pauses when the player leaves the view or its page is hidden. On the whole screen the browser's own controls serve. */
function followPage(player: HTMLMediaElement): () => void {
  const abort = new AbortController();
  const { signal } = abort;
  const seen = new IntersectionObserver((entries) => {
    if (!entries.at(-1)?.isIntersecting) player.pause();
  });
  // A player of sounds has no box of its own.
  if (player.parentElement) seen.observe(player.parentElement);
  document.addEventListener('visibilitychange', () => document.hidden && player.pause(), { signal });
  player.addEventListener(
    'fullscreenchange',
    () => {
      player.controls = document.fullscreenElement === player;
    },
    { signal },
  );
  return () => {
    abort.abort();
    seen.disconnect();
  };
}
