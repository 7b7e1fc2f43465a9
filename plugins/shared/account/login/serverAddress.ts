interface ServerAddress {
  /** With its "://". */
  protocol: string
  host: string
  port: string
}

export function splitAddress(base: string | undefined, defaultProtocol: string): ServerAddress {
  const [, protocol = defaultProtocol, host = '', port = ''] = /^(.*?:\/\/)([^/:]*)(?::(\d*))?/.exec(base ?? '') ?? []
  return { protocol, host, port }
}

export const joinAddress = ({ protocol, host, port }: ServerAddress, path: string) =>
  protocol + host + (port && `:${port}`) + path
