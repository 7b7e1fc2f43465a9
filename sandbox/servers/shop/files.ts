import { Content as Whole } from '../../core/http'
import { register } from '../../core/world'
import { BareReply, shopActions } from './server'

/** What the apps keep on the server, such as the menu arrangements, by path and name. They come back as written. */
const files = register<string>()

shopActions({
  YY05003({ Path, FileName }) {
    const file = files.get(`${Path}/${FileName}`)
    return new BareReply(file ? new Whole('application/json', file) : {})
  },
  TY05002: ({ Path, FileName, Content }) => void files.set(`${Path}/${FileName}`, JSON.stringify(Content)),
})
