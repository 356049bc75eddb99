// Hands over to the mock inside the package's own build.
module.exports = require('react-native-worklets/lib/module/mock')
