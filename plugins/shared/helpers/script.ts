/** Runs an outside service's script in this page. False when it could not be fetched. */
export const loadScript = (src: string) =>
  new Promise<boolean>((resolve) => {
    const script = Object.assign(document.createElement('script'), { src })
    script.onload = () => resolve(true)
    script.onerror = () => resolve(false)
    document.head.append(script)
  })
