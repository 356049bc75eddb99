export interface EmbeddedVideoProps {
  /** Of a video on YouTube. */
  id: string
  title: string
  /** The web site in whose name a phone asks: the player refuses a page without an address. */
  site: string
}

/** A video with its host's own controls, as large as its parent. It starts only when the member starts it. */
export const EmbeddedVideo = ({id, title}: EmbeddedVideoProps) => (
  <iframe
    title={title}
    src={`https://www.youtube-nocookie.com/embed/${encodeURIComponent(id)}?rel=0`}
    loading="lazy"
    allow="encrypted-media; fullscreen"
    style={{flex: 1, border: 0}}
  />
)
